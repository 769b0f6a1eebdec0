namespace TarloEngine;

/// <summary>The same class is generated on other classes of the toolkit; each name takes the base's place in the class's own.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AlsoOnAttribute(params string[] bases) : Attribute
{
    public string[] bases { get; } = bases;
}
