using Battle;

namespace TarloGame;

/// <summary>Shows in which row a sprite begins its battles; a tap goes on to the next row.</summary>
public partial class SpriteRowBtnLogic
{
    private const int _rows = 3;

    private static readonly string[] _names = ["", "前排", "中排", "后排"];

    /// <param name="row">0 for none yet: then one is chosen at once.</param>
    public void refreshUI(long spriteSerialId, int row, Action<int> clickCallback)
    {
        if (GSpriteInfoConfig.getG(SpriteSystemUtils.getSpriteDataBySerialId(spriteSerialId)?.spriteCfgId ?? 0) is not { } config)
            return;
        if (row == 0)
            clickCallback(row = getOwnRow(config));
        updateRowLoader(row);
        // The card beneath has a tap of its own.
        model.onTouchBegin.set(static context => context.stopPropagation());
        model.setClick(context =>
        {
            context.stopPropagation();
            updateRowLoader(row = row % _rows + 1);
            clickCallback(row);
            TopTextInfoLogic.show(new TopTextInfoData { info = "初始站位已调整为$1", paramsArr = [_names[row]] }, null);
        });
    }

    /// <summary>The species' favourite row, else one of those from which most of its skills can be cast.</summary>
    private static int getOwnRow(GSpriteInfoConfig config)
    {
        if (config.hobbyRow is > 0 and <= _rows)
            return config.hobbyRow;
        SList<int> rows = BattleUnitHandle.findConfigOptimalRowList(config.skillArr);
        return rows.isEmpty() ? 1 : rows[MathUtils.randomRange(0, rows.size())];
    }

    private void updateRowLoader(int row) => model.rowLoader.url = row switch { 1 => GConstant.spriteRow1, 2 => GConstant.spriteRow2, _ => GConstant.spriteRow3 };
}
