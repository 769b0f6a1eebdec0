/*
 * Numbers the kinds that TriggerControl stores as function result types. They start at 1, which
 * leaves 0 to mean an unknown function there.
 */
namespace TarloEngine;

/// <summary>Kinds of values that trigger programs know.</summary>
public static class STriggerObjectType
{
    public const int Void = 1;
    public const int Object = 2;
    public const int Boolean = 3;
    public const int Int = 4;
    public const int Float = 5;
    public const int Long = 6;
    public const int String = 7;
    public const int List = 8;
    public const int Map = 9;
    public const int Set = 10;
    public const int Runnable = 11;
}
