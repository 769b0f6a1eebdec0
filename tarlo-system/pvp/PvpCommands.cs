using Battle;

namespace TarloSystem;

/// <summary>
/// The operations of a duel. Both players carry out all of them in one order, so the next one has the same number for both;
/// each tells his own until the other has carried them out.
/// </summary>
public static class PvpCommands
{
    private static PvpPlayerBattleCustomProfile _own = new();
    private static PvpPlayerBattleCustomProfile _other = new();

    public static void begin() => (_own, _other) = (new PvpPlayerBattleCustomProfile(), new PvpPlayerBattleCustomProfile());

    /// <summary>What this player tells.</summary>
    public static string write() => Json.toText(_own);

    /// <summary>Numbers an own operation, which this side has carried out already.</summary>
    public static void add(UnitOperateData operation) => _own.cmdList.add(new PvpCmdData { proId = ++_own.proId, op = operation });

    /// <exception cref="JsonFormatException">The text is none of this game's.</exception>
    public static void receive(string? text)
    {
        _other = Json.readForeign<PvpPlayerBattleCustomProfile>(text ?? "") ?? _other;
        while (!_own.cmdList.isEmpty() && _own.cmdList[0].proId <= _other.proId)
            _own.cmdList.remove(0);
    }

    /// <summary>The other player's next operation, if it has come.</summary>
    public static bool hasNext() => find() != null;

    /// <summary>Takes the other player's next operation; the caller carries it out.</summary>
    public static UnitOperateData? takeNext()
    {
        if (find() is not { } command)
            return null;
        _own.proId++;
        return command.op;
    }

    private static PvpCmdData? find()
    {
        foreach (PvpCmdData command in _other.cmdList)
            if (command.proId == _own.proId + 1 && command.op != null)
                return command;
        return null;
    }
}
