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

    private readonly PvPBattleUnitCtrl _player = new(EnumUnitFaction.player, DYPvpData.shareData.selfEnterBattleOrder);
    private readonly PvPBattleUnitCtrl _enemy = new(EnumUnitFaction.monster, DYPvpData.shareData.enemyEnterBattleOrder);

    public PvPBattleUnitCtrl getRoster(int faction) => faction == EnumUnitFaction.player ? _player : _enemy;

    public override bool checkData()
    {
        if (_player.checkTeam(_team) && _enemy.checkTeam(_team))
            return true;
        Ctrl.errorLog("[PvPModeAdapter] 对战队伍无效");
        return false;
    }

    public override SList<AdventureSpriteData> getSpriteDatas() => _player.getSpriteDatasInBattle();
    public override SList<AdventureSpriteData> generatePlayerAdventureSpriteData() => _player.generateAdventureSpriteData();
    public override SList<AdventureSpriteData> generateMonsterAdventureSpriteData() => _enemy.generateAdventureSpriteData();
    public override SList<BattleUnit> buildPlayerUnitsObj() => _player.buildUnits();
    public override SList<BattleUnit> buildMonsterUnitObj() => _enemy.buildUnits();

    /// <summary>As elsewhere, but drawn from the room's seed, also between equals.</summary>
    public override SList<BattleUnit> calcShotSequence(SList<BattleUnit> units)
    {
        DYPvpData match = DYPvpData.shareData;
        float range = GConstant.roundSpeedCorrect;
        var pairs = new SList<(BattleUnit unit, float value)>(units.size());
        foreach (BattleUnit unit in units)
            pairs.add((unit, range - _speedStep * LGCRandom.random(0, (int)(2 * range + 1), ref match.roomSeed) + getSpeed(unit)));
        SList<BattleUnit> order = sortByValue(pairs, (a, b) => MathF.Abs(a - b) >= _equal ? b.CompareTo(a) : LGCRandom.random(0, 101, ref match.roomSeed) > 50 ? 1 : -1);
        if (BattleDriver.openLog)
            Ctrl.log("PVPBUG - 当前的种子 " + match.roomSeed);
        return order;
    }

    /// <summary>The fallen are replaced, the room owner's first on both sides.</summary>
    public override void onRoundEnd(BattleDriver battle)
    {
        bool isOwner = DYPvpData.shareData.isRoomOwner;
        foreach (PvPBattleUnitCtrl roster in (ReadOnlySpan<PvPBattleUnitCtrl>)(isOwner ? [_player, _enemy] : [_enemy, _player]))
        {
            roster.updateDeadUnitsList(true);
            roster.generateAdventureSpriteData();
            battle.supplyBattleUnitsInit(roster.faction, roster.buildUnits());
        }
    }

    /// <summary>A side is beaten when all of it has come in and nobody stands.</summary>
    public override int getBattleResult(SList<BattleUnit> units) =>
        isBeaten(_player, units) ? EnumBattleResultState.lose : isBeaten(_enemy, units) ? EnumBattleResultState.win : EnumBattleResultState.notEnd;

    private static bool isBeaten(PvPBattleUnitCtrl roster, SList<BattleUnit> units) =>
        roster.isUsedUp && BattleDriverHandle.getStillActionUnitsWithFaction(units, roster.faction).isEmpty();

    public override void onBattleEnd(int battleResult)
    {
        _player.updateDeadUnitsList(false);
        _enemy.updateDeadUnitsList(false);
    }
}
