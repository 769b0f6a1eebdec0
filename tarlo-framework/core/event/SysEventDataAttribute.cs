namespace TarloEngine;

/// <summary>Names the event that a payload class carries.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class SysEventDataAttribute(int evtKey) : Attribute
{
    public readonly int evtKey = evtKey;
}
