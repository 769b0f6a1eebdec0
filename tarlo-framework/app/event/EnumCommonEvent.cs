namespace TarloEngine;

/// <summary>Notices of the player object.</summary>
public static class EnumCommonEvent
{
    /// <summary>The player has chosen another language.</summary>
    public const int refreshLanguage = 100;
}
