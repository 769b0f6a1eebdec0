namespace TarloEngine;

/// <summary>How urgent a load is; lower comes first.</summary>
public static class LoadPriorityType
{
    public const int Top = 0;
    /// <summary>Loaded before in this run.</summary>
    public const int Loaded = 1;
    public const int UI = 2;
    public const int Default = 3;
    public const int SceneHero = 4;
    public const int UIAnimation = 5;
    public const int Back = 6;
    public const int SceneUnit = 7;
    public const int SceneAnimation = 8;
    public const int Sound = 9;
    public const int SceneSource = 10;
    public const int Font = 11;
    public const int Bottom = 12;
    public const int size = 13;
}
