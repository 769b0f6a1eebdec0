using TarloData;
using TarloEngine;

namespace Tarlo.Packer.Tables;

/// <summary>What no single field can say: rules between rows and tables, without which a save or a battle would break.</summary>
public static partial class TableRules
{
    /// <summary>Tables that the file carries and nothing reads.</summary>
    private static readonly Type[] _unused =
    [
        typeof(GChannelTypeConfig), typeof(GClientPlatformTypeConfig), typeof(GLanguageTypeConfig), typeof(GStarConfig), typeof(GConfusionTypeConfig),
        typeof(GActivityRouletteConfig), typeof(GActivityTokenConfig), typeof(GInvitationConfig), typeof(GEmailAttachmentTypeConfig),
    ];

    private static readonly Action<Rules>[] _checks =
    [
        checkSprites, checkBattle, checkAbilities, checkBag, checkAdventure, checkTower,
        checkShopAndActivities, checkConstants, checkFirstAdventure, checkTutorial,
    ];

    /// <summary>Needs the tables published, because rules look rows up as the game does.</summary>
    public static void run(IReadOnlyList<Table> tables, List<Problem> problems)
    {
        var rules = new Rules(tables.ToDictionary(table => table.schema.type), problems);
        foreach (var table in tables.Where(table => _unused.Contains(table.schema.type) && table.rows.Count > 0))
            table.report(table.rows[0].line, "nothing reads this table, so it has no rows");
        foreach (var check in _checks)
            rules.guard(() => check(rules));
    }

    /// <summary>The game's repeatable draws are weak in their last bits: from an even sum some things would come too often and others never.</summary>
    private static string? findEvenSum(string what, int sum) => sum % 2 == 1 ? null : $"{what} add up to {sum}; an even sum spoils the draws, so change one by 1";

    /// <summary>The tables with the lines of their rows.</summary>
    internal sealed class Rules(Dictionary<Type, Table> tables, List<Problem> problems)
    {
        /// <summary>Lines that couldn't be read, or whose fields are wrong: what follows from that isn't told as well.</summary>
        private readonly HashSet<(string file, int line)> _faulty = [.. problems.Where(problem => !problem.isWarning).Select(problem => (problem.file, problem.line))];

        /// <summary>A rule may stumble over a mistake that was reported already, such as a row that isn't there.</summary>
        public void guard(Action check)
        {
            try
            {
                check();
            }
            catch (Exception e) when (e is NullReferenceException or IndexOutOfRangeException or InvalidOperationException && problems.Exists(problem => !problem.isWarning))
            {
            }
        }

        /// <summary>Reports each row that isn't as it must be.</summary>
        public void each<T>(Func<T, bool> isGood, string message) where T : BaseConfig => each<T>(row => isGood(row) ? null : message);

        public void each<T>(Func<T, string?> findFault) where T : BaseConfig
        {
            var table = tables[typeof(T)];
            // A line of a curve makes many rows, often with one and the same fault.
            var told = new HashSet<(int line, string fault)>();
            foreach (var (row, line) in table.rows.Where(entry => !_faulty.Contains((table.file, entry.line)) && !_faulty.Contains((table.file, 1))))
                guard(() =>
                {
                    if (findFault((T)row) is { } fault && told.Add((line, fault)))
                        table.report(line, table.describe(row) + fault);
                });
        }

        /// <summary>Reports a table as a whole.</summary>
        public void table<T>(Func<bool> isGood, string message) => table<T>(() => isGood() ? null : message);

        public void table<T>(Func<string?> findFault) => guard(() =>
        {
            string file = tables[typeof(T)].file;
            if (!_faulty.Any(fault => fault.file == file) && findFault() is { } fault)
                tables[typeof(T)].report(1, fault);
        });

        /// <summary>A table of types needs exactly the ids that code knows: 1 up to the size of their set.</summary>
        public void ids<T>(int size) where T : BaseConfig =>
            table<T>(() => tables[typeof(T)].rows.Select(entry => (int)tables[typeof(T)].keyOf(entry.row)).SequenceEqual(Enumerable.Range(1, size - 1)), $"needs exactly the rows 1 to {size - 1}");

        public void constant(string name, Func<GConstantReadData, bool> isGood, string message) => constant(name, row => isGood(row) ? null : message);

        public void constant(string name, Func<GConstantReadData, string?> findFault) => guard(() =>
        {
            var table = tables[typeof(GConstantReadData)];
            if (findFault((GConstantReadData)table.rows[0].row) is { } fault)
                table.report(table.lineOf(table.rows[0].line, name), $"{name}: {fault}");
        });

        public IEnumerable<T> rows<T>() where T : BaseConfig => tables[typeof(T)].rows.Select(entry => (T)entry.row);
    }
}
