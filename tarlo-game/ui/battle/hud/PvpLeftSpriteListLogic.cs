using Battle;

namespace TarloGame;

/// <summary>The sprites of one side of a duel that haven't fallen.</summary>
public partial class PvpLeftSpriteListLogic
{
    public void show(PvPBattleUnitCtrl side, SList<long> order)
    {
        SList<long> fallen = side.getAllDeadVimSerialIDs();
        long[] left = [.. order.Where(id => !fallen.contains(id))];
        model.leftSpriteList.itemRenderer = (index, cell) =>
            ((ItemPvpLeftSprite)cell).iconLoader.url = GSpriteInfoConfig.getG(side.getSpriteDataByVimSerialID(left[index])!.spriteCfgId)!.headUrl;
        model.leftSpriteList.numItems = left.Length;
    }
}
