namespace TarloSystem;

// The run, and what is on offer.
public static partial class SaveFitting
{
    private static bool isRunKnown(AreaBattleData? run) => run is not { placeID: > 0 }
        || isPlaceKnown(run.placeID)
        && all(run.adventureSpriteDict, sprite => GSpriteInfoConfig.getG(sprite.spriteCfgId) != null)
        && all(run.adventureBlessingList, isKnown)
        && all(run.adventureBagDict, reward => reward.rewardType != EnumRewardType.res || GResConfig.getG(reward.resID) != null)
        && all(run.adventureRoomList, room => GAdventureRoomConfig.getG(room.ID) != null && all(room.blessingList, isKnown) && all(room.monsterInfo?.monsterIDs, id => GSpriteInfoConfig.getG(id) != null));

    private static bool isKnown(AdventureBlessingData blessing) => GAdventureBlessingConfig.getG(blessing.blessingID) != null;

    private static bool isPlaceKnown(int id) => GAdventurePlaceConfig.getG(id) is { } place && GAdventureAreaConfig.getG(place.area) != null;

    /// <summary>Also true of a list that no run has filled yet.</summary>
    private static bool all<T>(IEnumerable<T>? things, Func<T, bool> isKnown) => things == null || things.All(isKnown);

    private static void dropOffers()
    {
        SDAdventureData map = save.adventure;
        drop(map.placeData, (id, _) => isPlaceKnown(id));
        if (map.placeData.isEmpty())
            AdventureSystemUtils.initAdventurePlaceData();
        AdventureSystemUtils.replaceLostChallenges();
        AdventureSystemUtils.limitChallenges();
        AdventureGameLevelingUtils.dropLostPlaces(isPlaceKnown);
        foreach (AdventureAreaData area in map.areaData)
        {
            if (GSpriteInfoConfig.getG(area.hopeSpriteId) == null)
                area.hopeSpriteId = 0;
            if (GStoneConfig.getG(area.hopeStoneId) == null)
                area.hopeStoneId = 0;
        }
        drop(map.adventureTeachDataMap, (id, _) => GTeachConfig.getG(id) != null);
        bool hadWares = !save.shop.saleMap.isEmpty();
        drop(save.shop.saleMap, (_, ware) => ShopSystemUtils.isKnown(ware));
        // A shop that the player hasn't emptied doesn't rest.
        if (hadWares && save.shop.saleMap.isEmpty())
            ShopSystemUtils.refreshSaleMap(EnumRefreshShopSaleType.normal);
        drop(save.shop.rechargeMap, (_, item) => GRechargeConfig.getG(item.keyId) != null);
        DispatchSystemUtils.replaceLostDrops();
    }

    /// <summary>What these tables open at a level that the player has passed begins as it would with a new level.</summary>
    private static void openFunctions()
    {
        if (save.dispatch.dispatchAreaData == null && UserSystemUtils.getFucLockState(GLockType.Dispatch)
            || save.shop.saleItemRefreshTime == 0 && UserSystemUtils.getFucLockState(GLockType.Shop))
            EventAdventureLevelChangeData.create().dispatch();
    }

    private static void drop<K, V>(SMap<K, V> offers, Func<K, V, bool> isKnown) where K : notnull => offers.forEachS((key, offer) =>
    {
        if (!isKnown(key, offer))
            offers.remove(key);
    });
}
