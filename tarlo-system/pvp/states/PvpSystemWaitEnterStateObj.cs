namespace TarloSystem;

/// <summary>The teams travel. Each player also enters his own from the texts that he sends, so that both have the same numbers.</summary>
public sealed class PvpSystemWaitEnterStateObj : AStateObject<PvpSystem>
{
    private const int _lowestSeed = 1000, _endOfSeeds = 9999;

    private string pvpPlayerData = "";

    private static DYPvpData match => DYPvpData.shareData;

    /// <summary>Whether an honest room owner can have drawn it.</summary>
    public static bool isSeed(uint seed) => seed is >= _lowestSeed and < _endOfSeeds;

    public override void onEnter()
    {
        base.onEnter();
        if (match.isRoomOwner)
            match.roomSeed = (uint)MathUtils.randomRange(_lowestSeed, _endOfSeeds);
        PvpSpriteData team = PvpDataUtils.encodeTeam(match.isRoomOwner ? match.roomSeed : 0);
        if (PvpDataUtils.enterTeam(team.info, true, match.isRoomOwner) is { } mistake)
        {
            Ctrl.warnLog("[PvpSystemWaitEnterStateObj] 队伍无效 " + mistake);
            PvpSystemUtils.breakOff("队伍中有不能参加对决的精灵");
        }
        pvpPlayerData = Json.toText(team);
        PvpCustomProfileHandler.publish(EnumPvpPlayerPhase.spriteDataSync, pvpPlayerData);
    }

    public override void onUpdate(int delay)
    {
        base.onUpdate(delay);
        if (match.enemySpriteDataSuccess && PvpSystemUtils.getPhase(PvpSystemUtils.getOwnPlayerData()) == EnumPvpPlayerPhase.spriteDataSync)
            PvpCustomProfileHandler.publish(EnumPvpPlayerPhase.enterGame, pvpPlayerData);
    }
}
