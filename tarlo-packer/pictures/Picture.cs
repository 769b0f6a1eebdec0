using System.Xml.Linq;

namespace Tarlo.Packer;

/// <summary>One picture of a sheet.</summary>
/// <param name="package">The folder it lies in: a UI package in lower case.</param>
/// <param name="width">In design pixels.</param>
/// <param name="nine">Left, top, right and bottom of the nine-grid; null for none.</param>
/// <param name="document">The drawing alone, with all that it refers to.</param>
public sealed record Picture(string package, string name, string file, int line, int width, int height, int[]? nine, Func<XElement> document)
{
    /// <summary>Backgrounds fill the screen and have no edge to keep clear.</summary>
    public bool isBackground => width >= 600;

    /// <summary>Drawn beyond its box on purpose: a part of something larger, or a piece that lies against an edge.</summary>
    public bool mayBleed { get; init; }

    /// <summary>Nobody has drawn it yet.</summary>
    public bool isPlaceholder { get; init; }
}
