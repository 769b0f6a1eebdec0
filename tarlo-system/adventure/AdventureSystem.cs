namespace TarloSystem;

/// <summary>Adventures, the tower and the auto-run: teams, runs, rooms and wishes.</summary>
public partial class AdventureSystem : BaseSystem<SDAdventureData>
{
    public override void onRegist()
    {
        base.onRegist();
        AdventureSystemUtils.initAdventureAreaData();
        AdventureSystemUtils.initAdventurePlaceData();
        AdventureSystemUtils.initAdventureBattleData();
        initAdventureTeach();
    }

    /// <summary>Teaching pages without a lock are known from the start.</summary>
    private void initAdventureTeach() => GTeachConfig.getGDic().forEachValue(row =>
    {
        if (row.isLock == EnumConfigBool.FALSE)
            saveData.adventureTeachDataMap.put(row.id, true);
    });

    public override void onUpdate(int delay)
    {
        if (saveData.gameLevelingData.state == EnumGameLeveingState.wait && AdventureGameLevelingUtils.getRemainTime() < 1)
            EventAdventureGameLevelingFinishData.create().dispatch();
    }

    // ---- the map ----

    [BindSysEvent]
    private void onRefreshPlaceData(EventRefreshPlaceData evt) => AdventureSystemUtils.initAdventurePlaceData();

    [BindSysEvent]
    private void onAdventureAreaHope(EventAdventureAreaHopeData evt)
    {
        if (AdventureSystemUtils.getAdventureAreaData(evt.areaId) is not { } area)
            return;
        if (evt.type == EnumAdventureAreaHopeType.sprite)
            area.hopeSpriteId = evt.id;
        else
            area.hopeStoneId = evt.id;
    }

    [BindSysEvent]
    private void onAdventureHard(EventAdventureHardData evt)
    {
        if (AdventureSystemUtils.getAdventurePlaceDataByID(evt.placeId) is { } place)
            place.hard = evt.hard;
    }

    [BindSysEvent]
    private void onSuperAdventureByAd(EventSuperAdventureByAdData evt)
    {
        if (AdventureSystemUtils.getAdventurePlaceDataByID(evt.placeID) is { } place)
            place.isSuperAdventure = true;
    }

    [BindSysEvent]
    private void onAdventureLevelDecrease(EventAdventureLevelDecreaseData evt)
    {
        AdventureSystemUtils.updateAdventureAreaLevelDecrease(evt.areaId);
        EventAdventureAreaRefreshData.create().dispatch();
    }

    [BindSysEvent]
    private void onAddSprite(EventAddSpriteData evt)
    {
        if (evt.spriteData != null)
            AdventureSystemUtils.addAdvSpriteId(evt.spriteData.spriteCfgId);
    }

    [BindSysEvent]
    private void onStoneAdd(EventStoneAddData evt)
    {
        if (evt.stoneData != null)
            AdventureSystemUtils.addAdvStoneId(evt.stoneData.stoneCfgId);
    }

    // ---- teaching pages ----

    [BindSysEvent]
    private void onTriggerTeachPoint(EventTriggerTeachPointData evt)
    {
        foreach (int id in evt.teachPointList ?? [])
            if (!saveData.adventureTeachDataMap.contains(id))
                saveData.adventureTeachDataMap.put(id, false);
    }

    [BindSysEvent]
    private void onLookNewAdventureTeach(EventLookNewAdventureTeachData evt) => saveData.adventureTeachDataMap.put(evt.teachId, true);
}
