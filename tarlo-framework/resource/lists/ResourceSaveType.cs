namespace TarloEngine;

/// <summary>Where a file is kept.</summary>
public static class ResourceSaveType
{
    /// <summary>Shipped in the package.</summary>
    public const int InStreamingAsset = 1;
    /// <summary>Must be downloaded before play.</summary>
    public const int InPersistentAsset = 2;
    /// <summary>Fetched when it is first loaded.</summary>
    public const int InNet = 3;
    /// <summary>Shipped, and a stored copy is dropped when a package's list takes over.</summary>
    public const int OnlyStreamingAsset = 4;

    /// <summary>Must be there before play.</summary>
    public static bool needFirst(int type) => type is InStreamingAsset or InPersistentAsset;

    public static bool isStreamingAsset(int type) => type is InStreamingAsset or OnlyStreamingAsset;
}
