namespace TarloSystem;

/// <summary>The way to a duel, one <see cref="EnumPvpState"/> after the other.</summary>
public sealed class PvpSystemStateHelper : ASingleStateHelper<PvpSystem>
{
    public PvpSystemStateHelper(PvpSystem system) : base(system)
    {
        addStateObject(EnumPvpState.initing, new PvpSystemInitingStateObj());
        addStateObject(EnumPvpState.createRoom, new PvpSystemCreateRoomStateObj());
        addStateObject(EnumPvpState.joinRoom, new PvpSystemJoinRoomStateObj());
        addStateObject(EnumPvpState.exiting, new PvpSystemLeaveRoomStateObj());
        addStateObject(EnumPvpState.waitEnter, new PvpSystemWaitEnterStateObj());
        addStateObject(EnumPvpState.checkVersion, new PvpSystemCheckVersionStateObj());
    }
}

/// <summary>A state that waits for the service. It is locked meanwhile; what is wanted then begins after the answer.</summary>
public abstract class PvpSystemAskingStateObj : AStateObject<PvpSystem>
{
    private static readonly Dictionary<int, string> _refusals = new()
    {
        [CLDuelResponseData.ALREADY_IN_ROOM] = "已在房间中", [CLDuelResponseData.NO_ROOM] = "房间不存在", [CLDuelResponseData.ROOM_FULL] = "房间人数已满",
    };

    public override void onEnter()
    {
        base.onEnter();
        retainLock();
        ask(reply =>
        {
            try
            {
                answer(reply);
            }
            finally
            {
                releaseLock();
            }
        });
    }

    protected PvpSystem system => targetObject!;

    protected abstract void ask(Action<CLDuelResponseData> callback);

    protected abstract void answer(CLDuelResponseData reply);

    protected static ResultInfo getResult(CLDuelResponseData reply, string failure) =>
        new() { code = reply.result, message = _refusals.GetValueOrDefault(reply.result, failure) };
}
