namespace TarloSystem;

/// <summary>Asks whether the service is there. A place left from an earlier run of the game is given up.</summary>
public sealed class PvpSystemInitingStateObj : PvpSystemAskingStateObj
{
    protected override void ask(Action<CLDuelResponseData> callback) => system.room.gGetMyRoom(callback);

    protected override void answer(CLDuelResponseData reply)
    {
        system.alterState(EnumPvpState.initing, reply.result != 0 ? EnumPvpState.none : reply.room != null ? EnumPvpState.exiting : EnumPvpState.initFinish);
        EventPvpInitResultData.create(getResult(reply, "")).dispatch();
    }
}
