using System.Reflection;
using Tarlo.Packer.Shipping;
using Tarlo.Packer.Tables;
using TarloData;
using TarloEngine;

namespace Tarlo.Packer.Checks;

/// <summary>Rows that players' saves name are still there and stand for the same, and no levels end below those that players have.</summary>
public sealed class ReleasedRows : IContentCheck
{
    public void run(ContentTree content, List<Problem> problems)
    {
        if (Released.read(content) is not { } released)
            return;
        var tables = TableStep.read(content, []).ToDictionary(table => table.schema.name);
        foreach (var (name, highest) in released.levels)
            if (tables.TryGetValue(name, out Table? table) && highestOf(table) is var now && now < highest)
                report(table, table.rows.Count > 0 ? table.rows[^1].line : 1, $"ends at {now}, and players may have {highest} already");
        foreach (var (name, rows) in released.rows)
            if (tables.TryGetValue(name, out Table? table))
                foreach (var (key, meaning) in rows)
                    compare(table, key, meaning);

        void compare(Table table, string key, string meaning)
        {
            int place = table.rows.FindIndex(entry => $"{table.keyOf(entry.row)}" == key);
            if (place < 0)
            {
                int before = table.rows.FindLastIndex(entry => table.keyOf(entry.row) is int other && other < int.Parse(key));
                report(table, before < 0 ? 1 : table.rows[before].line, $"{key}, {meaning}, is gone after this line, and saves name it: put it back{(table.schema.type == typeof(GSpriteInfoConfig) ? "; isOpen 0 retires it" : "")}. If nobody can have it, take it out of content/released.json");
            }
            else if (meaningOf(table, table.rows[place].row) is var now && now != meaning)
                report(table, table.rows[place].line, $"{key} is {now}, and in players' saves it is {meaning}: take a free key for something new. If it is only called otherwise, write that into content/released.json");
        }

        void report(Table table, int line, string message) => problems.Add(new Problem(table.file, line, message, isWarning: true));
    }

    public static void collect(ContentTree content, Released released)
    {
        foreach (Table table in TableStep.read(content, []))
            if (fieldsOf(table) is { Length: > 0 })
                released.rows[table.schema.name] = new(table.rows.ToDictionary(entry => $"{table.keyOf(entry.row)}", entry => meaningOf(table, entry.row)), StringComparer.Ordinal);
            else if (fieldsOf(table) != null)
                released.levels[table.schema.name] = highestOf(table);
    }

    /// <summary>Null for a table that saves don't name.</summary>
    private static string[]? fieldsOf(Table table) => table.schema.type.GetCustomAttribute<SavedAttribute>()?.meaning;

    private static string meaningOf(Table table, BaseData row) =>
        string.Join('/', (fieldsOf(table) ?? []).Select(name => table.schema.fields.First(field => field.Name == name).GetValue(row)));

    private static int highestOf(Table table) => table.rows.Select(entry => (int)table.keyOf(entry.row)).DefaultIfEmpty().Max();
}
