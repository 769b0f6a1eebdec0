namespace TarloEngine;

/// <summary>What an update would cost.</summary>
public class VersionReData
{
    /// <summary>Bytes to download.</summary>
    public int size;
    /// <summary>Nothing but configuration files.</summary>
    public bool isOnlyConfig;
}
