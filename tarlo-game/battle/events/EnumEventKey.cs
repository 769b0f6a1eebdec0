namespace Battle;

/// <summary>What a battle's own events tell.</summary>
public static class EnumEventKey
{
    public const int none = 0;
    /// <summary>An action is complete.</summary>
    public const int unitLogicExecuteFinish = 1;
    /// <summary>Units have changed their rows.</summary>
    public const int unitMove = 4;
    public const int unitOnDead = 8;
}
