namespace Tarlo.Host;

/// <summary>One asset in a bundle: its lower-case name, kind, and where its bytes lie after the container's start.</summary>
public readonly record struct BundleEntry(string name, AssetKind kind, long offset, int length);
