namespace TarloSystem;

/// <summary>Enters the other player's team into the match, once. The room owner's brings the seed.</summary>
public sealed class ProfileSpriteDataSyncHandler : IProfileHandler
{
    public void handleCallback(PvpPlayerInfo sender)
    {
        DYPvpData match = DYPvpData.shareData;
        if (match.enemySpriteDataSuccess || PvpCustomProfileHandler.read<PvpSpriteData>(sender.profile!.data) is not { } team)
            return;
        if (PvpDataUtils.enterTeam(team.info, false, !match.isRoomOwner) is { } reason)
        {
            Ctrl.warnLog("[ProfileSpriteDataSyncHandler] 对方队伍无效 " + reason);
            return;
        }
        if (match.roomSeed == 0)
            match.roomSeed = team.seed;
        match.enemySpriteDataSuccess = true;
    }
}
