namespace Battle;

/// <summary>
/// A duel. Both players' games compute it from the same data: every draw comes from the room's seed, in the same order, and nothing
/// depends on ids that only one of them knows.
/// </summary>
public sealed class PvPModeAdapter : BaseModelAdapter
{
    private const int _team = 6;
    private const float _speedStep = 0.01f;
    private const float _equal = 0.000001f;

    /// <summary>Both sides by their faction.</summary>
    private readonly SMap<int, PvPBattleUnitCtrl> _unitCtrls = new()
    {
        { EnumUnitFaction.player, new(EnumUnitFaction.player, DYPvpData.shareData.selfEnterBattleOrder) },
        { EnumUnitFaction.monster, new(EnumUnitFaction.monster, DYPvpData.shareData.enemyEnterBattleOrder) },
    };

    public PvPBattleUnitCtrl getRoster(int faction) => _unitCtrls.get(faction)!;

    public override bool checkData()
    {
        if (getRoster(EnumUnitFaction.player).checkTeam(_team) && getRoster(EnumUnitFaction.monster).checkTeam(_team))
            return true;
        Ctrl.errorLog("[PvPModeAdapter] 对战队伍无效");
        return false;
    }

    public override SList<AdventureSpriteData> getSpriteDatas() => getRoster(EnumUnitFaction.player).getSpriteDatasInBattle();

    public override SList<AdventureSpriteData> generatePlayerAdventureSpriteData() => generateFirst(EnumUnitFaction.player);

    public override SList<AdventureSpriteData> generateMonsterAdventureSpriteData() => generateFirst(EnumUnitFaction.monster);

    private SList<AdventureSpriteData> generateFirst(int faction)
    {
        PvPBattleUnitCtrl roster = getRoster(faction);
        roster.generateAdventureSpriteData(roster.getFirstSpriteDatas());
        return roster.layOut();
    }

    public override SList<BattleUnit> buildPlayerUnitsObj() => buildSupplyPlayerUnitsObj(new SList<long>());

    public override SList<BattleUnit> buildMonsterUnitObj() => buildSupplyMonsterUnitObj(new SList<long>());

    /// <summary>The units of those on the field who aren't in the battle yet.</summary>
    /// <param name="aliveUnitsVimSerialID">Who is.</param>
    public SList<BattleUnit> buildSupplyPlayerUnitsObj(SList<long> aliveUnitsVimSerialID) => getRoster(EnumUnitFaction.player).buildUnits(aliveUnitsVimSerialID);

    public SList<BattleUnit> buildSupplyMonsterUnitObj(SList<long> aliveUnitsVimSerialID) => getRoster(EnumUnitFaction.monster).buildUnits(aliveUnitsVimSerialID);

    /// <summary>The records of those on the field, by faction.</summary>
    public SMap<int, SList<AdventureSpriteData>> getAllSpriteDataInBattle()
    {
        var all = new SMap<int, SList<AdventureSpriteData>>();
        foreach (PvPBattleUnitCtrl roster in _unitCtrls)
            all.put(roster.faction, roster.getSpriteDatasInBattle());
        return all;
    }

    /// <summary>The fallen, the player's first.</summary>
    public SList<long>[] getAllDeadVimSerialIDs() =>
        [getRoster(EnumUnitFaction.player).getAllDeadVimSerialIDs(), getRoster(EnumUnitFaction.monster).getAllDeadVimSerialIDs()];

    /// <summary>As elsewhere, but drawn from the room's seed, also between equals.</summary>
    public override SList<BattleUnit> calcShotSequence(SList<BattleUnit> units)
    {
        DYPvpData match = DYPvpData.shareData;
        float range = GConstant.roundSpeedCorrect;
        var pairs = new SList<(BattleUnit unit, float value)>(units.size());
        foreach (BattleUnit unit in units)
            pairs.add((unit, range - _speedStep * LGCRandom.random(0, (int)(2 * range + 1), ref match.roomSeed) + getSpeed(unit)));
        SList<BattleUnit> order = sortByValue(pairs, static (a, b) => MathF.Abs(a - b) >= _equal ? b.CompareTo(a) : drawOrder());
        if (BattleDriver.openLog)
            Ctrl.log("PVPBUG - 当前的种子 " + match.roomSeed);
        return order;
    }

    /// <summary>Which of two equals is first.</summary>
    private static int drawOrder()
    {
        if (BattleDriver.openLog)
            Ctrl.log("PVPBUG - 排序用的种子 " + DYPvpData.shareData.roomSeed);
        return LGCRandom.random(0, 101, ref DYPvpData.shareData.roomSeed) > 50 ? 1 : -1;
    }

    // ---- the fallen and their replacements ----

    private void onPvPUnitDead(int faction, long vimSerialID) => getRoster(faction).removeUnitVimSerialID(vimSerialID);

    private void subUnitEnterBattle(int faction, long vimSerialID) => getRoster(faction).addBattleVimSerialID(vimSerialID);

    private long getNextUnitVimSerialIDEnterBattle(int faction) => getRoster(faction).getNextPopUnitVimSerialID();

    /// <summary>For each who fell in the round, the next of the order comes in.</summary>
    public override void onRoundEnd()
    {
        SList<long>[] supplyUnitsWithFaction = [new(), new(), new()];
        for (int faction = EnumUnitFaction.player; faction <= EnumUnitFaction.monster; faction++)
        {
            getRoster(faction).clearSupply();
            foreach (long fallen in getNewlyDead(faction))
            {
                onPvPUnitDead(faction, fallen);
                if (getNextUnitVimSerialIDEnterBattle(faction) is not 0 and var next)
                {
                    subUnitEnterBattle(faction, next);
                    supplyUnitsWithFaction[faction].add(next);
                }
            }
        }
        generateSupplyAdventureSpriteData(supplyUnitsWithFaction);
        BattleDriverHandle.supplyBattleUnitsInit();
    }

    private SList<long> getNewlyDead(int faction)
    {
        var found = new SList<long>();
        foreach (long fallen in BattleDriverHandle.getDeadUnitVimSerialIDsAboutFaction()[faction])
            if (!getRoster(faction).hasFallen(fallen))
                found.add(fallen);
        return found;
    }

    /// <summary>Makes the records of those who come in, the room owner's first on both sides.</summary>
    private void generateSupplyAdventureSpriteData(SList<long>[] supplyUnitsWithFaction)
    {
        bool isOwner = DYPvpData.shareData.isRoomOwner;
        foreach (int faction in (ReadOnlySpan<int>)(isOwner ? [EnumUnitFaction.player, EnumUnitFaction.monster] : [EnumUnitFaction.monster, EnumUnitFaction.player]))
        {
            Ctrl.log("PVP模式补充新的精灵：faction " + faction);
            getRoster(faction).generateAdventureSpriteData(supplyUnitsWithFaction[faction]);
            getRoster(faction).layOut();
        }
    }

    /// <summary>Takes the newly fallen off the field; nobody comes in for them any more.</summary>
    private void updateDeadUnitsList()
    {
        for (int faction = EnumUnitFaction.player; faction <= EnumUnitFaction.monster; faction++)
            foreach (long fallen in getNewlyDead(faction))
                onPvPUnitDead(faction, fallen);
    }

    /// <summary>A side is beaten when all of it has come in and nobody stands.</summary>
    public override int getBattleResult(SList<BattleUnit> units) =>
        isBeaten(EnumUnitFaction.player, units) ? EnumBattleResultState.lose : isBeaten(EnumUnitFaction.monster, units) ? EnumBattleResultState.win : EnumBattleResultState.notEnd;

    private bool isBeaten(int faction, SList<BattleUnit> units) =>
        getRoster(faction).isUsedUp && BattleDriverHandle.getStillActionUnitsWithFaction(units, faction).isEmpty();

    public override void onBattleEnd(int battleResult) => updateDeadUnitsList();
}
