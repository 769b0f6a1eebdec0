namespace TarloSystem;

/// <summary>
/// The operations of a duel. Both players carry out all of them in one order, so the next one has the same number for both;
/// each tells his own until the other has carried them out.
/// </summary>
public sealed class ProfileGameHandler : IProfileHandler
{
    private static readonly SList<PvpCmdData> _own = new();

    /// <summary>The number of the last command carried out here.</summary>
    public static int lastProId { get; private set; }

    private static SList<PvpCmdData> received => DYPvpData.shareData.cmdList;

    public static void begin()
    {
        lastProId = 0;
        _own.clear();
        received.clear();
        publish();
    }

    private static void publish()
    {
        var commands = new PvpPlayerBattleCustomProfile { proId = lastProId, cmdList = _own };
        PvpCustomProfileHandler.publish(EnumPvpPlayerPhase.game, Json.toText(commands));
    }

    /// <summary>Tells an own operation, which this side has carried out already.</summary>
    public void handleGameOp(EventPvpPlayerOperateData evt)
    {
        _own.add(new PvpCmdData { proId = ++lastProId, op = evt.operateData });
        publish();
    }

    public void handleCallback(PvpPlayerInfo sender)
    {
        if (!DYPvpData.shareData.gameing || PvpCustomProfileHandler.read<PvpPlayerBattleCustomProfile>(sender.profile!.data) is not { } commands)
            return;
        while (!_own.isEmpty() && _own[0].proId <= commands.proId)
            _own.remove(0);
        received.clear();
        // The other side may send none at all, or empty ones.
        foreach (PvpCmdData? command in commands.cmdList ?? [])
            if (command?.op != null)
                received.add(command);
        EventPvpCmdData.create().dispatch();
    }

    /// <summary>Whether the other player's next operation has come.</summary>
    public static bool hasPvpCmdData() => find() != null;

    /// <summary>Takes the other player's next command, if it has come; the caller carries it out.</summary>
    public static PvpCmdData? getPvpCmdData()
    {
        PvpCmdData? command = find();
        if (command != null)
            lastProId++;
        return command;
    }

    /// <summary>The battle has played the command: the other player needn't tell it any more.</summary>
    public static void updateProId(int proId)
    {
        lastProId = proId;
        if (DYPvpData.shareData.gameing)
            publish();
    }

    private static PvpCmdData? find()
    {
        foreach (PvpCmdData command in received)
            if (command.proId == lastProId + 1)
                return command;
        return null;
    }
}
