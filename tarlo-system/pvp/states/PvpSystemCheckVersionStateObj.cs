namespace TarloSystem;

/// <summary>Looks at the friend's room: only games of one version can meet.</summary>
public sealed class PvpSystemCheckVersionStateObj : PvpSystemAskingStateObj
{
    protected override void ask(Action<CLDuelResponseData> callback) => system.room.gGetRoomByRoomId(DYPvpData.shareData.roomNo, callback);

    protected override void answer(CLDuelResponseData reply)
    {
        string version = PvpCustomProfileHandler.read<PvpRoomCustomPropertiesData>(reply.room?.properties)?.version ?? "";
        // He may have typed it in another form.
        if (reply.room != null)
            DYPvpData.shareData.roomNo = reply.room.id;
        bool fits = version != "" && version == PvpSystemUtils.getVersion();
        system.alterState(EnumPvpState.checkVersion, fits ? EnumPvpState.joinRoom : EnumPvpState.none);
        if (reply.result == 0)
            EventPvpCheckVersionData.create(fits, version).dispatch();
        else
            EventPvpJoinRoomResultData.create("", getResult(reply, "加入房间失败")).dispatch();
    }
}
