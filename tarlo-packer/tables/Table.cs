using System.Reflection;
using TarloData;
using TarloEngine;

namespace Tarlo.Packer.Tables;

/// <summary>A table with its rows, and the line that each came from.</summary>
public sealed class Table
{
    private const string _noteColumn = "note";
    private const char _ownRowsOnly = '!';
    private const string _usualName = "*";

    private readonly List<Problem> _problems;

    public TableSchema schema { get; }
    public string file { get; }
    public List<(BaseData row, int line)> rows { get; } = [];

    public Table(TableSchema schema, CsvFile csv, List<Problem> problems)
    {
        (this.schema, file, _problems) = (schema, csv.name, problems);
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

    public void report(int line, string message) => _problems.Add(new Problem(file, line, message));

    private BaseData readRow(CsvFile csv, CsvFile.Row line)
    {
        var row = schema.makeRow();
        for (int i = 0; i < csv.columns.Length; i++)
            if (findField(csv.columns[i], line.line) is { } field)
                set(row, field, line.cells[i], line.line);
        foreach (var field in schema.fields)
            if (field.GetValue(row) is string text && text == _usualName)
                field.SetValue(row, $"ui://Common/{schema.name}-{field.Name}-{keyOf(row)}".ToLowerInvariant().Replace("ui://common", "ui://Common"));
        return row;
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
                    set(row, field, line.cells[value], line.line);
        rows.Add((row, 1));
    }

    private void readCurve(CsvFile csv)
    {
        var given = csv.rows.Select(line => (line, row: readRow(csv, line))).OrderBy(entry => (int)keyOf(entry.row)).ToList();
        if (given.Count == 0)
            return;
        int first = (int)keyOf(given[0].row), last = (int)keyOf(given[^1].row);
        for (int level = first; level <= last; level++)
        {
            var row = schema.makeRow();
            schema.key.SetValue(row, level);
            int line = given.Last(entry => (int)keyOf(entry.row) <= level).line.line;
            for (int i = 0; i < csv.columns.Length; i++)
                if (findField(csv.columns[i], 1) is { } field && field != schema.key)
                    fill(row, field, level, line, given.Where(entry => entry.line.cells[i].Trim() != "").Select(entry => ((int)keyOf(entry.row), field.GetValue(entry.row)!)).ToList(), csv.columns[i].EndsWith(_ownRowsOnly));
            rows.Add((row, line));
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
        if (next <= 0)
        {
            field.SetValue(row, next == 0 ? given[0].value : given[^1].value);
            return;
        }
        var (from, to) = (given[next - 1], given[next]);
        try
        {
            field.SetValue(row, Curve.between(from.value, to.value, (float)(level - from.level) / (to.level - from.level)));
        }
        catch (FormatException e)
        {
            report(line, $"{field.Name}: {e.Message}");
        }
    }

    private FieldInfo? findField(string column, int line)
    {
        string name = column.TrimEnd(_ownRowsOnly);
        if (name == _noteColumn)
            return null;
        var field = schema.fields.FirstOrDefault(candidate => candidate.Name == name);
        if (field == null)
            report(line, $"\"{name}\" is no field of {schema.name}");
        return field;
    }

    private void set(BaseData row, FieldInfo field, string text, int line)
    {
        try
        {
            field.SetValue(row, CellReader.read(text, field.FieldType));
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            report(line, $"{field.Name}: \"{text}\" is no {nameOf(field.FieldType)}");
        }
    }

    private void sortByKey()
    {
        rows.Sort((a, b) => keyOf(a.row) is string text ? string.CompareOrdinal(text, (string)keyOf(b.row)) : ((int)keyOf(a.row)).CompareTo((int)keyOf(b.row)));
        for (int i = 1; i < rows.Count; i++)
            if (keyOf(rows[i].row).Equals(keyOf(rows[i - 1].row)))
                report(rows[i].line, $"{schema.key.Name} {keyOf(rows[i].row)} stands twice");
        foreach (var (row, line) in rows)
            if (keyOf(row) is int key && key < (schema.id == GConfigType.StoneLevel ? 0 : 1))
                report(line, $"{schema.key.Name} must be 1 or more");
    }

    private static string nameOf(Type type) => type.IsArray ? "list of " + nameOf(type.GetElementType()!) : type == typeof(int) ? "whole number" : type == typeof(float) ? "number" : type.Name.ToLowerInvariant();
}
