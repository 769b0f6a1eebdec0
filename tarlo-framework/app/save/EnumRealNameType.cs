namespace TarloEngine;

/// <summary>What is known about the player's real name.</summary>
public static class EnumRealNameType
{
    /// <summary>Not verified.</summary>
    public const int none = 0;
    /// <summary>Verified, a minor.</summary>
    public const int nonage = 1;
    /// <summary>Verified, an adult.</summary>
    public const int ok = 2;
}
