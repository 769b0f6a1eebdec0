namespace TarloSystem;

public sealed class PvpSystemJoinRoomStateObj : PvpSystemAskingStateObj
{
    protected override void ask(Action<CLDuelResponseData> callback) => system.room.gJoinRoom(new CLDuelRequestData
    {
        roomId = DYPvpData.shareData.roomNo,
        name = PvpSystemUtils.getPlayerName(),
        profile = Json.toText(PvpCustomProfileHandler.make(EnumPvpPlayerPhase.spriteSelect)),
    }, callback);

    protected override void answer(CLDuelResponseData reply) => EventPvpJoinRoomResultData.create(reply.playerId, getResult(reply, "加入房间失败")).dispatch();
}
