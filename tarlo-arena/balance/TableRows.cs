namespace Tarlo.Arena;

internal static class TableRows
{
    /// <summary>Writes a row of a table, as Markdown has them.</summary>
    public static void writeRow(this TextWriter output, params IEnumerable<string> cells) => output.WriteLine($"| {string.Join(" | ", cells)} |");
}
