/*
 * Holds the fields of every table against the rule attributes on them and reports what breaks
 * them. For each row and rule, run asks find for the first fault in the value, where null means
 * none, and hands it to the table with the line where it stands. Sums of weights concern a whole
 * column, so they are checked once per field. The key sets are built up front, so a reference can
 * be looked up in a table that comes later in the loop.
 */
using System.Reflection;
using TarloData;

namespace Tarlo.Packer.Tables;

/// <summary>Checks what the attributes of the row classes promise.</summary>
public sealed class FieldChecks(IEnumerable<Table> tables, AssetNames assets)
{
    private readonly Dictionary<Type, Table> _tables = tables.ToDictionary(table => table.schema.type);
    /// <summary>
    /// Keys are compared as boxed values, so an int only matches an int; keysIn casts floats for
    /// that reason. Rows that share a key leave one entry here, and Table reports them.
    /// </summary>
    private readonly Dictionary<Type, HashSet<object>> _keys = tables.Where(table => !table.schema.isSingleRow)
        .ToDictionary(table => table.schema.type, table => table.rows.Select(entry => table.keyOf(entry.row)).ToHashSet());

    public void run()
    {
        foreach (var table in _tables.Values)
            foreach (var field in table.schema.fields)
            {
                var rules = field.GetCustomAttributes<FieldRuleAttribute>().ToList();
                // An unread field must stay empty, so its other rules go; otherwise an empty array
                // could be refused for having no entry.
                if (rules.Exists(rule => rule is UnreadAttribute))
                    rules.RemoveAll(rule => rule is not UnreadAttribute);
                // Only a plain int column is added up over the rows. Weights inside one cell, as
                // value/weight pairs, are judged in find.
                foreach (var weight in rules.OfType<WeightAttribute>().Where(_ => field.FieldType == typeof(int)))
                    checkSum(table, field, weight);
                foreach (var (row, line) in table.rows)
                    foreach (var rule in rules)
                        if (find(rule, field.GetValue(row)!, new Place(table, table.lineOf(line, field.Name))) is { } fault)
                            table.report(table.lineOf(line, field.Name), $"{table.describe(row)}{field.Name}: {fault}");
            }
    }

    private string? find(FieldRuleAttribute rule, object value, Place place)
    {
        // An optional rule accepts an empty value. Otherwise an empty array is refused at once,
        // except under a count, which compares its length of 0 with the limits. An empty single
        // value goes on to its own rule: a 0 that refers to a row is looked up as key 0.
        if (isEmpty(value) && rule is not (UnreadAttribute or FilledInAttribute))
            if (rule.Optional)
                return null;
            else if (value is Array && rule is not CountAttribute)
                return "needs an entry";
        return rule switch
        {
            UnreadAttribute => isEmpty(value) ? null : "nothing reads this field, so it stays empty",
            FilledInAttribute => isEmpty(value) ? null : "the packer fills this in, so it stays empty",
            RowOfAttribute row => firstOf(keysIn(value, row.Column), key => !_keys[row.row].Contains(key), key => $"no {_tables[row.row].schema.name} {key}"),
            PictureAttribute picture => firstOf(texts(value), text => assets.findPictureFault(text, picture, place)),
            SoundAttribute => firstOf(texts(value), text => assets.findSoundFault(text, place)),
            EffectAttribute => firstOf(texts(value), text => assets.findEffectFault(text, place)),
            TextAttribute => firstOf(texts(value), text => text == "", _ => "needs a text"),
            WithinAttribute within => firstOf(numbers(value), number => number < within.least || number > within.most, number => within.most == double.MaxValue ? $"{number} is below {within.least}" : $"{number} isn't between {within.least} and {within.most}"),
            AboveZeroAttribute => firstOf(numbers(value), number => number <= 0, _ => "must be above 0"),
            CountAttribute count => ((Array)value).Length is var length && (length < count.least || length > count.most) ? $"{length} entries instead of {(count.least == count.most ? count.least : $"{count.least} to {count.most}")}" : null,
            RangeAttribute => numbers(value).ToArray() is [var least, var most] && least <= most ? null : "is least;most",
            HundredthsAttribute => firstOf(numbers(value), number => !isHundredth(number), number => $"{number}: needs two decimals, and neither 0.53 nor 0.59"),
            WeightAttribute when value is int[][] pairs => pairs.Any(pair => pair.Length != 2 || pair[1] < 0) || pairs.Sum(pair => pair[1]) <= 0 ? "needs value/weight, with a weight above 0" : null,
            RewardAttribute reward => findRewardFault(value, reward.WithoutAmount),
            _ => null,
        };
    }

    private static void checkSum(Table table, FieldInfo field, WeightAttribute rule)
    {
        int sum = table.rows.Sum(entry => (int)field.GetValue(entry.row)!);
        // A table without rows passes. With Odd, weights of 30, 50 and 20 are refused for their
        // sum of 100, while 31, 50 and 20 pass with 101.
        if (table.rows.Count > 0 && (sum <= 0 || rule.Odd && sum % 2 == 0))
            table.report(1, $"{field.Name}: the weights add up to {sum}; they must be above 0{(rule.Odd ? " and odd" : "")}");
    }

    private string? findRewardFault(object value, bool withoutAmount)
    {
        // A single reward is wrapped in an array so that both shapes take the same loop. The
        // length is checked first in it, because the later steps index the parts.
        foreach (int[] reward in value is int[] one ? [one] : (int[][])value)
        {
            if (reward.Length != (withoutAmount ? 2 : 3))
                return withoutAmount ? "a reward is a type and an id" : "a reward is a type, an id and an amount";
            Type? table = reward[0] switch { EnumRewardType.res => typeof(GResConfig), EnumRewardType.item => typeof(GItemConfig), _ => null };
            if (table == null)
                return $"a table can only give resources (1) and items (2), not {reward[0]}";
            if (!_keys[table].Contains(reward[1]))
                return $"no {_tables[table].schema.name} {reward[1]}";
            if (!withoutAmount && reward[2] < 1)
                return "a reward's amount must be above 0";
        }
        return null;
    }

    // In single precision these two come out one hundredth too low.
    private static bool isHundredth(double number) =>
        Math.Abs(number * 100 - Math.Round(number * 100)) < 1e-4 && Math.Round(number * 100) is not (53 or 59);

    private static string? firstOf<T>(IEnumerable<T> values, Func<T, bool> isWrong, Func<T, string> message) =>
        firstOf(values, value => isWrong(value) ? message(value) : null);

    private static string? firstOf<T>(IEnumerable<T> values, Func<T, string?> findFault) => values.Select(findFault).FirstOrDefault(fault => fault != null);

    /// <summary>
    /// The column only matters for arrays of arrays. A row too short for it yields 0, which is then
    /// looked up like any other key. Floats are cut to whole numbers, 12.0 to 12, to match int
    /// keys.
    /// </summary>
    private static IEnumerable<object> keysIn(object value, int column) => value switch
    {
        int[][] rows => rows.Select(row => (object)row.ElementAtOrDefault(column)),
        float[][] rows => rows.Select(row => (object)(int)row.ElementAtOrDefault(column)),
        int[] keys => keys.Select(key => (object)key),
        _ => [value],
    };

    private static string[] texts(object value) => value as string[] ?? [(string)value];

    /// <summary>
    /// Nested arrays are flattened by recursion. A float is rounded after widening, because 0.1f
    /// becomes about 0.1000000015 as a double and would exceed a limit of 0.1.
    /// </summary>
    private static IEnumerable<double> numbers(object value) => value switch
    {
        Array array => array.Cast<object>().SelectMany(numbers),
        float number => [Math.Round(number, 6)],
        _ => [Convert.ToDouble(value)],
    };

    /// <summary>
    /// A number is empty at 0 and a bool at false, since a value is compared with the default of
    /// its own type.
    /// </summary>
    private static bool isEmpty(object value) => value switch
    {
        Array array => array.Length == 0,
        string text => text == "",
        _ => value.Equals(Activator.CreateInstance(value.GetType())),
    };
}
