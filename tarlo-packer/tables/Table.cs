/*
 * Builds the typed rows of one table from its CSV file, in one of three layouts: upright for a
 * single row, a curve whose missing levels are filled in, or one row per line. Tables with several
 * rows are then sorted by key and checked for double and low keys. Mistakes go to the shared list
 * of problems and reading carries on with default values, so one run can tell many of them. Later
 * checks use the line kept beside each row to report where a fault stands.
 */
using System.Reflection;
using TarloData;
using TarloEngine;

namespace Tarlo.Packer.Tables;

/// <summary>A table with its rows, and the line that each came from.</summary>
public sealed class Table
{
    private const string _noteColumn = "note";
    /// <summary>
    /// Ends the name of a curve's column whose values belong to the given levels alone; the levels
    /// between keep the default.
    /// </summary>
    private const char _ownRowsOnly = '!';
    private const string _usualName = "*";

    private readonly List<Problem> _problems;
    private readonly Dictionary<string, int> _valueLines = [];

    public TableSchema schema { get; }
    public string file { get; }
    public List<(BaseData row, int line)> rows { get; } = [];

    public Table(TableSchema schema, CsvFile csv, List<Problem> problems)
    {
        (this.schema, file, _problems) = (schema, csv.name, problems);
        // Unknown columns are reported once here, because readRow passes over them silently for
        // each line. A single row has its field names in cells, so readValues checks those.
        if (!schema.isSingleRow)
            foreach (string column in csv.columns)
                findField(column, 1);
        if (schema.isSingleRow)
            readValues(csv);
        else if (schema.kind == TableKind.Levels)
            readCurve(csv);
        else
            foreach (var line in csv.rows)
                rows.Add((readRow(csv, line), line.line));
        if (!schema.isSingleRow)
            sortByKey();
    }

    public object keyOf(BaseData row) => schema.key.GetValue(row)!;

    /// <summary>Where a field of a row stands: the values of a single row have a line each.</summary>
    public int lineOf(int rowLine, string field) => _valueLines.GetValueOrDefault(field, rowLine);

    /// <summary>Tells which level is meant: a line of a curve stands for several.</summary>
    public string describe(BaseData row) => schema.kind == TableKind.Levels ? $"level {keyOf(row)}: " : "";

    public void report(int line, string message, bool isWarning = false) => _problems.Add(new Problem(file, line, message, isWarning));

    private BaseData readRow(CsvFile csv, CsvFile.Row line)
    {
        var row = schema.makeRow();
        for (int i = 0; i < csv.columns.Length; i++)
            if (fieldOf(csv.columns[i]) is { } field)
                set(row, field, line.cells[i], line.line);
        // This waits until all cells are set, because the usual name contains the key, whose
        // column may come last.
        foreach (var field in schema.fields)
            if (field.GetValue(row) is _usualName)
                field.SetValue(row, usualName(field, keyOf(row)));
        return row;
    }

    /// <summary>Table, field and key in lower case, joined as the names of that kind of asset are.</summary>
    private string usualName(FieldInfo field, object key)
    {
        // For a table "Item", a field "iconUrl" and the key 12, the parts are item, icon and 12: a
        // sound becomes "sound/item_icon_12.mp3", an effect "effects/item-icon-12".
        string name = field.Name.EndsWith("Url", StringComparison.Ordinal) ? field.Name[..^"Url".Length] : field.Name;
        string[] parts = [schema.name.ToLowerInvariant(), name.ToLowerInvariant(), $"{key}"];
        return field.IsDefined(typeof(SoundAttribute)) ? $"sound/{string.Join('_', parts)}.mp3"
            : field.IsDefined(typeof(EffectAttribute)) ? $"effects/{string.Join('-', parts)}"
            : $"ui://{PictureAttribute.COMMON}/{string.Join('-', parts)}";
    }

    /// <summary>A single row stands upright: a line for each value.</summary>
    private void readValues(CsvFile csv)
    {
        var row = schema.makeRow();
        int name = Array.IndexOf(csv.columns, "name"), value = Array.IndexOf(csv.columns, "value");
        if (name < 0 || value < 0)
            report(1, "needs the columns \"name\" and \"value\"");
        else
            foreach (var line in csv.rows)
                if (findField(line.cells[name].Trim(), line.line) is { } field)
                {
                    // TryAdd keeps the first line, while the later value still overwrites the
                    // field.
                    if (!_valueLines.TryAdd(field.Name, line.line))
                        report(line.line, $"{field.Name} stands twice");
                    set(row, field, line.cells[value], line.line);
                }
        rows.Add((row, 1));
    }

    private void readCurve(CsvFile csv)
    {
        var given = csv.rows.Select(line => (line, row: readRow(csv, line))).OrderBy(entry => (int)keyOf(entry.row)).ToList();
        if (given.Count == 0)
            return;
        // Double levels must be found here: the loop below makes each level once, so sortByKey
        // can't see them any more.
        foreach (var twice in given.Zip(given.Skip(1)).Where(pair => keyOf(pair.First.row).Equals(keyOf(pair.Second.row))))
            report(twice.Second.line.line, $"{schema.key.Name} {keyOf(twice.Second.row)} stands twice");
        int first = (int)keyOf(given[0].row), last = (int)keyOf(given[^1].row);
        for (int level = first; level <= last; level++)
        {
            var row = schema.makeRow();
            schema.key.SetValue(row, level);
            // A filled level takes the line of the last given level at or below it: with 1, 5 and
            // 10 given, level 7 points to the line of 5.
            rows.Add((row, given.Last(entry => (int)keyOf(entry.row) <= level).line.line));
        }
        for (int i = 0; i < csv.columns.Length; i++)
            if (fieldOf(csv.columns[i]) is { } field && field != schema.key)
            {
                // Blank cells are left out for each column on its own, so a column may skip a
                // given level: with values at 1 and 10 only, level 5 is filled in even if it has a
                // line.
                var values = given.Where(entry => entry.line.cells[i].Trim() != "").Select(entry => ((int)keyOf(entry.row), field.GetValue(entry.row)!)).ToList();
                foreach (var (row, line) in rows)
                    fill(row, field, (int)keyOf(row), line, values, csv.columns[i].EndsWith(_ownRowsOnly));
            }
    }

    private void fill(BaseData row, FieldInfo field, int level, int line, List<(int level, object value)> given, bool ownRowsOnly)
    {
        if (given.Count == 0)
            return;
        var exact = given.FindIndex(entry => entry.level == level);
        if (exact >= 0 || ownRowsOnly)
        {
            if (exact >= 0)
                field.SetValue(row, given[exact].value);
            return;
        }
        int next = given.FindIndex(entry => entry.level > level);
        // Beyond the given levels the value stays flat: index 0 means before the first, and -1
        // means after the last.
        if (next <= 0)
        {
            field.SetValue(row, next == 0 ? given[0].value : given[^1].value);
            return;
        }
        var (from, to) = (given[next - 1], given[next]);
        try
        {
            // The cast comes before the division, which would otherwise cut the share to 0. With
            // 10 at level 1 and 20 at level 5, level 2 has the share 0.25, and 12.5 is rounded to
            // 13. Arrays of different lengths throw, and the field keeps its default.
            field.SetValue(row, Curve.between(from.value, to.value, (float)(level - from.level) / (to.level - from.level)));
        }
        catch (FormatException e)
        {
            report(line, $"{field.Name}: {e.Message}");
        }
    }

    private FieldInfo? findField(string column, int line)
    {
        var field = fieldOf(column);
        if (field == null && column != _noteColumn)
            report(line, $"\"{column}\" is no field of {schema.name}{Slip.hint(column, schema.fields.Select(known => known.Name))}");
        return field;
    }

    private FieldInfo? fieldOf(string column) => schema.fields.FirstOrDefault(field => field.Name == column.TrimEnd(_ownRowsOnly));

    /// <summary>
    /// A cell that can't be read is reported, and the field keeps the value it had.
    /// </summary>
    private void set(BaseData row, FieldInfo field, string text, int line)
    {
        try
        {
            field.SetValue(row, CellReader.read(text, field.FieldType));
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            report(line, $"{field.Name}: \"{text}\" {(field.FieldType.IsArray ? "holds something else than" : "is no")} {nameOf(field.FieldType)}{(field.FieldType.IsArray ? "s" : "")}");
        }
    }

    private void sortByKey()
    {
        // A key is either a text, sorted by ordinal value, or an int; any other type fails the
        // cast. Sorting brings equal keys together, so the loop below only compares neighbours,
        // and puts the lowest level first for the last check.
        rows.Sort((a, b) => keyOf(a.row) is string text ? string.CompareOrdinal(text, (string)keyOf(b.row)) : ((int)keyOf(a.row)).CompareTo((int)keyOf(b.row)));
        for (int i = 1; i < rows.Count; i++)
            if (keyOf(rows[i].row).Equals(keyOf(rows[i - 1].row)))
                report(rows[i].line, $"{schema.key.Name} {keyOf(rows[i].row)} stands twice");
        int least = schema.id == GConfigType.StoneLevel ? 0 : 1;
        foreach (var (row, line) in rows)
            if (keyOf(row) is int key && key < least)
                report(line, $"{schema.key.Name} must be {least} or more");
        if (schema.kind == TableKind.Levels && rows.Count > 0 && (int)keyOf(rows[0].row) > least)
            report(rows[0].line, $"the levels must start at {least}");
    }

    /// <summary>
    /// Arrays are named after their innermost element, so int[][] gives "whole number".
    /// </summary>
    private static string nameOf(Type type) => type.IsArray ? nameOf(type.GetElementType()!) : type == typeof(int) ? "whole number" : type == typeof(float) ? "number" : type.Name.ToLowerInvariant();
}
