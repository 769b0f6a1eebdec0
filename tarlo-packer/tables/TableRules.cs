using TarloData;

namespace Tarlo.Packer.Tables;

/// <summary>What no single field can say: rules between rows and tables, without which a save or a battle would break.</summary>
public static partial class TableRules
{
    public static void run(IReadOnlyList<Table> tables)
    {
        var byType = tables.ToDictionary(table => table.schema.type);
        var rules = new Rules(byType);
        checkSprites(rules);
        checkBattle(rules);
        checkBag(rules);
        checkAdventure(rules);
        checkShopAndActivities(rules);
        checkTutorial(rules);
    }

    /// <summary>The tables with the lines of their rows.</summary>
    internal sealed class Rules(Dictionary<Type, Table> tables)
    {
        /// <summary>Reports each row of a table that isn't as it must be.</summary>
        public void each<T>(Func<T, bool> isGood, string message) where T : class => each<T>(row => isGood(row) ? null : message);

        public void each<T>(Func<T, string?> problemOf) where T : class
        {
            var table = tables[typeof(T)];
            foreach (var (row, line) in table.rows)
                if (problemOf((row as T)!) is { } message)
                    table.report(line, table.schema.isSingleRow ? message : $"{table.keyOf(row)}: {message}");
        }

        /// <summary>Reports a table as a whole.</summary>
        public void table<T>(bool isGood, string message)
        {
            if (!isGood)
                tables[typeof(T)].report(1, message);
        }

        public IEnumerable<T> rows<T>() where T : class => tables[typeof(T)].rows.Select(entry => (entry.row as T)!);
    }
}
