namespace TarloSystem;

/// <summary>Enters the other player's team into the match, once. The room owner's brings the seed.</summary>
public sealed class ProfileSpriteDataSyncHandler : IProfileHandler
{
    public void handleCallback(PvpPlayerInfo sender)
    {
        DYPvpData match = DYPvpData.shareData;
        if (match.enemySpriteDataSuccess || match.breakReason != "")
            return;
        var team = PvpCustomProfileHandler.read<PvpSpriteData>(sender.profile!.data);
        string? mistake = team == null ? "no team" : !match.isRoomOwner && !PvpSystemWaitEnterStateObj.isSeed(team.seed) ? "no seed"
            : PvpDataUtils.enterTeam(team.info, false, !match.isRoomOwner);
        if (mistake != null)
        {
            Ctrl.warnLog("[ProfileSpriteDataSyncHandler] 对方队伍无效 " + mistake);
            PvpSystemUtils.breakOff("对方的队伍不合规则，对决取消");
            return;
        }
        if (match.roomSeed == 0)
            match.roomSeed = team!.seed;
        match.enemySpriteDataSuccess = true;
    }
}
