namespace TarloEngine;

/// <summary>When a listener runs among those of one event.</summary>
public static class EventPriorityType
{
    public const int Pre = 0;
    public const int Default = 1;
    public const int After = 2;
    /// <summary>How many there are.</summary>
    public const int num = 3;
}
