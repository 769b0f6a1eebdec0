namespace TarloGame;

/// <summary>How stones look in lists.</summary>
internal static class StoneCells
{
    /// <summary>Null shows an empty cell.</summary>
    public static void show(ItemBagStone cell, StoneData? stone, bool isPicked = false)
    {
        cell.logic.stone = stone;
        cell.selectImg.visible = isPicked;
        cell.inlayImg.visible = stone is { } worn && !worn.spriteSerialIdList.isEmpty();
        cell.stateController.selectedIndex = stone == null ? 0 : 1;
        if (stone == null)
            return;
        (cell.shapeLoader.url, cell.symbolLoader.url) = getIcons(stone);
        cell.levelLb.text = getLevel(stone);
    }

    public static (string shape, string symbol) getIcons(StoneData stone) =>
        (GStoneShapeConfig.getG(stone.shape)!.shapeIcon[stone.quality - 1], GStoneConfig.getG(stone.stoneCfgId)!.icon[stone.quality - 1]);

    public static string getLevel(StoneData stone) => stone.level > 0 ? "+" + stone.level : "";
}

/// <summary>A stone in a list.</summary>
public partial class ItemBagStoneLogic
{
    /// <summary>Null for an empty cell.</summary>
    public StoneData? stone { get; internal set; }
}
