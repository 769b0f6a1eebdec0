namespace TarloEngine;

/// <summary>
/// Makes a partial class a system event: its public fields are what it carries; the pool, the ways to make one and the
/// reset of its fields are generated.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class SysEventDataAttribute(int evtKey) : Attribute
{
    public readonly int evtKey = evtKey;

    /// <summary>The event's name among the ids, where it isn't that of the class.</summary>
    public string? name;
}
