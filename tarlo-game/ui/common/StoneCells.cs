namespace TarloGame;

/// <summary>How stones look in lists.</summary>
internal static class StoneCells
{
    public static (string shape, string symbol) getIcons(StoneData stone) =>
        (GStoneShapeConfig.getG(stone.shape)!.shapeIcon[stone.quality - 1], GStoneConfig.getG(stone.stoneCfgId)!.icon[stone.quality - 1]);

    public static string getLevel(StoneData stone) => stone.level > 0 ? "+" + stone.level : "";
}

/// <summary>A stone in a list.</summary>
public partial class ItemBagStoneLogic
{
    /// <summary>Null for an empty cell.</summary>
    public StoneData? stoneData { get; private set; }

    /// <param name="isSelect">It is picked for splitting.</param>
    public void itemRender(StoneData? stone, bool isSelect = false)
    {
        stoneData = stone;
        model.selectImg.visible = isSelect;
        model.inlayImg.visible = stone is { } worn && !worn.spriteSerialIdList.isEmpty();
        model.stateController.selectedIndex = stone == null ? 0 : 1;
        if (stone == null)
            return;
        (model.shapeLoader.url, model.symbolLoader.url) = StoneCells.getIcons(stone);
        model.levelLb.text = StoneCells.getLevel(stone);
    }

    [BindSysEvent]
    private void onStoneEnhance(EventStoneEnhanceData evt)
    {
        if (stoneData is { } stone && evt.stoneData?.serialID == stone.serialID)
            model.levelLb.text = StoneCells.getLevel(stone);
    }
}
