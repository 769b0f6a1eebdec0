/*
 * Turns the save that is loaded in the static game state into Chinese text, and lends its wording
 * to other commands. The full report goes through level and money, sprites, materials, shop,
 * dispatch grid, places and, if one is under way, the adventure. The small helpers for names,
 * rooms, wares and the bag return strings, so that a run can be told in the same words. Everything
 * is read from GPlayer and the system utilities, so a game must be open before a call.
 */
namespace Tarlo.Arena;

/// <summary>A save in words.</summary>
internal static class SaveReport
{
    /// <summary>
    /// Indexed by a cell's state, so the order must follow the state numbers: state 0 adds nothing,
    /// and 8 or more would be out of range.
    /// </summary>
    private static readonly string[] _cellStates = ["", "锁", "空", "等", "忙", "完", "取", "门"];

    public static void write(TextWriter output)
    {
        output.WriteLine($"冒险等级{UserSystemUtils.getAdventureLevelData().level}  金币{UserSystemUtils.getGold()}  钻石{UserSystemUtils.getDiamond()}  体力{UserSystemUtils.getEnergy()}/{UserSystemUtils.getMaxEnergy()}");
        output.WriteLine("精灵：");
        foreach (long id in SpriteSystemUtils.getSpriteSerialIdListByEle(0))
        {
            SpriteData sprite = SpriteSystemUtils.getSpriteDataBySerialId(id)!;
            var talents = sprite.talentData.talentSerialIdList.Select(talent => GSpriteTalentConfig.getG(sprite.talentData.talentDict.get(talent)!.cfgId)!.name);
            output.WriteLine($"  {nameOf(id)}  {GRareTypeConfig.getG(sprite.rare)!.name}  {sprite.level}级  {string.Join("、", talents)}");
        }
        output.WriteLine("材料：" + string.Join("、", BagSystemUtils.getSortResIdList().Select(id => $"{GResConfig.getG(id)!.name}×{ResUtils.getCount(id)}")));
        output.WriteLine("杂货店：" + string.Join("、", GPlayer.data.shop.saleMap.Select(describe)));
        if (GPlayer.data.dispatch.dispatchAreaData is { } area)
            writeGrid(output, area);
        output.WriteLine("地点：" + string.Join("、", AdventureSystemUtils.getCurAdventurePlaceIdList().Select(id => GAdventurePlaceConfig.getG(id)!.name)));
        AreaBattleData run = GPlayer.data.adventure.curAreaBattleData;
        // A place ID of 0 means that no adventure is under way.
        if (run.placeID > 0)
            output.WriteLine($"冒险中：{GAdventurePlaceConfig.getG(run.placeID)!.name}  {string.Join(" ", run.adventureRoomList.Select(describe))}  背包：{bag()}");
    }

    /// <summary>The dispatch grid from the top: each cell's level and state.</summary>
    private static void writeGrid(TextWriter output, DispatchAreaData area)
    {
        output.WriteLine("派遣：");
        foreach (DispatchCellData?[]? row in area.cellDataMap)
        {
            // A missing row becomes empty and gaps in a row are dropped. The heading takes its
            // element from the first cell left, so each row needs at least one.
            DispatchCellData[] cells = [.. (row ?? []).OfType<DispatchCellData>()];
            output.WriteLine("  " + GElementTypeConfig.getG(cells[0].elementType)!.describe + "  " + string.Join("  ", cells.Select(cell => cell.dispatchLevel + "级" + _cellStates[cell.state])));
        }
    }

    /// <summary>
    /// An unknown sprite is looked up as species 0, and if that has no row either, the name is "?".
    /// </summary>
    public static string nameOf(long spriteId) => GSpriteInfoConfig.getG(SpriteSystemUtils.getSpriteDataBySerialId(spriteId)?.spriteCfgId ?? 0)?.name ?? "?";

    /// <summary>"3战*": number, kind, and a star once it is passed.</summary>
    public static string describe(AdventureRoomData room) =>
        room.ID + (room.type switch { EnumAdventureRoomType.init => "始", EnumAdventureRoomType.lucky => "福", EnumAdventureRoomType.battle => "战", _ => "首" })
        + (room.state == EnumAdventureRoomState.pass ? "*" : "");

    /// <summary>A ware and its amount.</summary>
    public static string describe(SaleItemData ware)
    {
        // The ware's type decides which table its param points into: items or resources.
        GShopWaresConfig row = GShopWaresConfig.getG(ware.saleID)!;
        return (row.type == EnumSaleItemType.item ? GItemConfig.getG(row.param)!.name : GResConfig.getG(row.param)!.name) + "×" + ware.saleCount;
    }

    public static string bag()
    {
        var rewards = AdventureSystemUtils.getAdventureBagList();
        // Sorts the list itself; the lines below rely on that order.
        AdventureSystemUtilsNormalMode.sortAdventureRoomReward(rewards);
        return rewards.isEmpty() ? "空" : string.Join("、", rewards.Select(reward =>
            (reward.rewardType == EnumRewardType.stone ? GStoneConfig.getG(reward.resID)!.name : GResConfig.getG(reward.resID)!.name) + "×" + reward.count));
    }
}
