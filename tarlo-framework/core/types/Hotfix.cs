namespace TarloEngine;

/// <summary>Marks a class for the hot-fix tools.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class Hotfix : Attribute
{
    public bool needFactory = true;
    public bool needChildren = true;
}
