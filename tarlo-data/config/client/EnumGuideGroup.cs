namespace TarloData;

/// <summary>Groups of tutorial steps that rules ask for.</summary>
public static class EnumGuideGroup
{
    /// <summary>The first egg.</summary>
    public const int hatching = 8;
    /// <summary>The first level of the hatched sprite.</summary>
    public const int levelUp = 9;
    /// <summary>The first adventure after the tutorial's own.</summary>
    public const int firstAdventure = 10;
}
