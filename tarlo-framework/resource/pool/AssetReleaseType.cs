namespace TarloEngine;

/// <summary>How many resting objects a pool lets go at a time.</summary>
public static class AssetReleaseType
{
    public const int Few = 1;
    public const int Normal = 2;
    public const int Many = 3;
}
