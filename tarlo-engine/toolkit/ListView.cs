namespace Tarlo.Toolkit;

/// <summary>A list of cells.</summary>
public sealed class ListView : Component { }
