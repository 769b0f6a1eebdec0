namespace Battle;

/// <summary>How a battle begins.</summary>
public sealed class BattleBeforeInfo
{
    /// <summary>The side that acts ahead of the other in the first round.</summary>
    public int sneakFaction;
    /// <summary>The sprites of the team that the place makes stronger.</summary>
    public readonly SList<long> playerElementStrengthen = new();
    /// <summary>Abilities that every monster gets.</summary>
    public readonly SList<int> monsterAddOnAbilityList = new();

    public static BattleBeforeInfo generateBeforeInfoByBattleType()
    {
        var info = new BattleBeforeInfo();
        if (BattleDriverHandle.getCurMode() != EnumBattleModeType.normal)
            return info;
        int ability = AdventureSystemUtils.getAddOnAbilityByPlaceID();
        if (ability > 0)
            info.monsterAddOnAbilityList.add(ability);
        info.sneakFaction = AdventureSystemUtils.getCurRoomData()?.battleType switch
        {
            EnumBattleType.surpriseBattle => EnumUnitFaction.monster,
            EnumBattleType.sneakBattle => EnumUnitFaction.player,
            _ => EnumUnitFaction.none,
        };
        AreaBattleData run = GPlayer.data.adventure.curAreaBattleData;
        foreach (long id in run.adventureSpriteSerialIdList)
            if (SpriteSystemUtils.getSpriteDataBySerialId(id) is { } sprite
                && GAdventurePlaceConfigEx.placeBlessSMap.get(run.placeID)?.contains(GSpriteInfoConfig.getG(sprite.spriteCfgId)!.likeElement) == true)
                info.playerElementStrengthen.add(id);
        return info;
    }
}
