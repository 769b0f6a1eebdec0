namespace TarloEngine;

/// <summary>Whether a resource is loaded for the first time in this run.</summary>
public static class LoadWayType
{
    public const int Default = 0;
    public const int Loaded = 1;
}
