/*
 * Turns CSV text into column names and the rows beneath them. The constructor draws rows from the
 * parser, drops blank and "#" lines, takes the first one left as the names and keeps only rows
 * with as many cells as there are names. The others go to the caller's list of problems, so later
 * code may index a row's cells by column without a check.
 */
using System.Text;

namespace Tarlo.Packer.Tables;

/// <summary>A CSV file: names in the first line, quoting as usual, lines that start with "#" are for people.</summary>
public sealed class CsvFile
{
    public sealed record Row(int line, string[] cells);

    public string name { get; }
    public string[] columns { get; } = [];
    public List<Row> rows { get; } = [];

    public CsvFile(string name, string text, List<Problem> problems)
    {
        this.name = name;
        var all = read(text).Where(row => !(row.cells[0].StartsWith('#') || row.cells is [""])).ToList();
        if (all.Count == 0)
        {
            problems.Add(new Problem(name, 1, "the first line must hold the names of the columns"));
            return;
        }
        columns = [.. all[0].cells.Select(cell => cell.Trim())];
        foreach (var row in all.Skip(1))
            if (row.cells.Length == columns.Length)
                rows.Add(row);
            else
                problems.Add(new Problem(name, row.line, $"{row.cells.Length} cells for {columns.Length} columns{(row.cells.Length > columns.Length ? "; a text with a comma stands in quotes" : "")}"));
    }

    private static IEnumerable<Row> read(string text)
    {
        var cells = new List<string>();
        var cell = new StringBuilder();
        int line = 1, start = 1;
        bool quoted = false;
        for (int i = 0; i < text.Length; i++)
        {
            char c = text[i];
            if (c == '\n')
                line++;
            if (quoted)
            {
                if (c != '"')
                    cell.Append(c);
                else if (i + 1 < text.Length && text[i + 1] == '"')
                    cell.Append(text[++i]);
                else
                    quoted = false;
            }
            else if (c == '"')
                quoted = true;
            else if (c == ',')
                end();
            else if (c == '\n')
            {
                end();
                // The cells are copied, as the list is emptied and used again for the next row.
                yield return new Row(start, [.. cells]);
                cells.Clear();
                start = line;
            }
            else if (c != '\r')
                cell.Append(c);
        }
        // Text after the last line break is a row too. If the text ends with a line break, both
        // are empty here and no extra row appears.
        if (cell.Length > 0 || cells.Count > 0)
        {
            end();
            yield return new Row(start, [.. cells]);
        }

        void end()
        {
            cells.Add(cell.ToString());
            cell.Clear();
        }
    }
}
