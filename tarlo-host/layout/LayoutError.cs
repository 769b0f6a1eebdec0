namespace Tarlo.Layout;

/// <summary>A mistake in a layout file, at its place.</summary>
public sealed class LayoutError
{
    public readonly string file;
    /// <summary>Both count from 1.</summary>
    public readonly int line, column;
    public readonly string message;

    public LayoutError(string file, int line, int column, string message)
    {
        this.file = file;
        this.line = line;
        this.column = column;
        this.message = message;
    }

    /// <summary>The form that build tools turn into a link to the place.</summary>
    public override string ToString() => file + "(" + line + "," + column + "): error UI: " + message;
}
