namespace TarloSystem;

public sealed class PvpSystemCreateRoomStateObj : PvpSystemAskingStateObj
{
    protected override void ask(Action<CLDuelResponseData> callback) => system.room.gCreateRoom(new CLDuelRequestData
    {
        name = PvpSystemUtils.getPlayerName(),
        profile = Json.toText(PvpCustomProfileHandler.make(EnumPvpPlayerPhase.spriteSelect)),
        properties = Json.toText(new PvpRoomCustomPropertiesData { version = PvpSystemUtils.getVersion() }),
    }, callback);

    protected override void answer(CLDuelResponseData reply) => EventPvpCreateRoomResultData.create(getResult(reply, "创建房间失败")).dispatch();
}
