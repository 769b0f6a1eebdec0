/*
 * Attaches a label, a position and flags to a field as compile-time constants; nothing here acts
 * on them, so an editor reads them by reflection.
 */
namespace TarloEngine;

/// <summary>Tells a settings editor how to show a setting.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UniversalConfigAttribute(string name, int showIndex, string platform = "", bool isPass = false, bool isGlobal = false) : Attribute
{
    public readonly string name = name;
    public readonly int showIndex = showIndex;
    public readonly string platform = platform;
    public readonly bool isPass = isPass;
    public readonly bool isGlobal = isGlobal;
}
