namespace TarloEngine;

/// <summary>Where a present copy of a file lies.</summary>
public static class ResourceSaveStateType
{
    /// <summary>Nowhere: it must be fetched.</summary>
    public const int None = 0;
    /// <summary>With the player's data.</summary>
    public const int Downloaded = 1;
    /// <summary>In the package.</summary>
    public const int StreamingAssetsReady = 2;
}
