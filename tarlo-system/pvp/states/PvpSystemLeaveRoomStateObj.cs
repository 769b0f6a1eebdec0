namespace TarloSystem;

/// <summary>Leaves the room, whatever the service says to it: who is silent is out after a while.</summary>
public sealed class PvpSystemLeaveRoomStateObj : PvpSystemAskingStateObj
{
    protected override void ask(Action<CLDuelResponseData> callback) => system.room.gLeaveRoom(callback);

    protected override void answer(CLDuelResponseData reply) =>
        EventPvpLeaveRoomResultData.create(reply.playerId, EnumPvpState.exiting, getResult(reply, "")).dispatch();
}
