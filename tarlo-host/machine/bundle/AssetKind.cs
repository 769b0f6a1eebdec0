namespace Tarlo.Host;

/// <summary>What a bundle's entry holds. The numbers stand in the files.</summary>
public enum AssetKind : byte
{
    Bytes = 0,
    Texture = 1,
    Sound = 2,
    Font = 3,
    Xml = 4,
    /// <summary>A scene object to make copies of.</summary>
    Template = 5,
    /// <summary>The name of a scene that lies in the bundle; has no bytes.</summary>
    Scene = 6,
}
