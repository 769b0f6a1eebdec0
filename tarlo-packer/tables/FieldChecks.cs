using System.Reflection;
using TarloData;
using TarloEngine;

namespace Tarlo.Packer.Tables;

/// <summary>Checks what the attributes of the row classes promise.</summary>
public sealed class FieldChecks
{
    private const string _uiAddress = "ui://";

    private readonly Dictionary<Type, Table> _tables;
    private readonly HashSet<string> _pictures;
    private readonly HashSet<string> _sounds;
    private readonly HashSet<string> _effects;
    private readonly List<Problem> _problems;

    public FieldChecks(ContentTree content, IEnumerable<Table> tables, List<Problem> problems)
    {
        _problems = problems;
        _tables = tables.ToDictionary(table => table.schema.type);
        _pictures = [.. content.pictures.Value.all.Select(picture => $"{UiStep.packageName(content, picture.package)}/{picture.name}")];
        _sounds = new HashSet<string>(content.files("sound", "*.ogg").Select(path => $"sound/{Path.GetFileNameWithoutExtension(path)}.mp3"), StringComparer.OrdinalIgnoreCase);
        _effects = [.. content.files("effects", "*.json").Select(path => "effects/" + Path.GetFileNameWithoutExtension(path))];
    }

    public void run()
    {
        foreach (var table in _tables.Values)
            foreach (var field in table.schema.fields)
            {
                var rules = field.GetCustomAttributes<FieldRuleAttribute>().ToList();
                foreach (var rule in rules)
                    if (rule is WeightAttribute weight)
                        checkWeight(table, field, weight);
                bool unread = rules.Exists(rule => rule is UnreadAttribute);
                foreach (var (row, line) in table.rows)
                    foreach (var rule in unread ? rules.Where(rule => rule is UnreadAttribute) : rules)
                        if (check(rule, field.GetValue(row)!, field) is { } message)
                            table.report(line, $"{field.Name}{(table.schema.isSingleRow ? "" : " of " + table.keyOf(row))}: {message}");
            }
    }

    private string? check(FieldRuleAttribute rule, object value, FieldInfo field)
    {
        if (rule.Optional && isEmpty(value))
            return null;
        return rule switch
        {
            UnreadAttribute => isEmpty(value) ? null : "nothing reads this field, so it stays empty",
            RowOfAttribute row => firstOf(keysIn(value, row.Column), key => !has(row.row, key), key => $"{_tables[row.row].schema.name} has no row {key}"),
            PictureAttribute picture => firstOf(texts(value), text => !isPicture(text, picture.Bare), text => text == "" ? "needs a picture" : $"no sheet has the picture \"{text}\""),
            SoundAttribute => firstOf(texts(value), text => !_sounds.Contains(text), text => $"there is no sound \"{text}\""),
            EffectAttribute => firstOf(texts(value), text => !_effects.Contains(text), text => $"there is no effect \"{text}\""),
            TextAttribute => firstOf(texts(value), text => text == "", _ => "needs a text"),
            WithinAttribute within => firstOf(numbers(value), number => number < within.least || number > within.most, number => $"{number} isn't between {within.least} and {within.most}"),
            AboveZeroAttribute => firstOf(numbers(value), number => number <= 0, _ => "must be above 0"),
            CountAttribute count => ((Array)value).Length is var length && (length < count.least || length > count.most) ? $"{length} entries instead of {(count.least == count.most ? count.least : $"{count.least} to {count.most}")}" : null,
            RangeAttribute => numbers(value).ToArray() is [var least, var most] && least <= most ? null : "must be [least, most]",
            HundredthsAttribute => firstOf(numbers(value), number => !isHundredth(number), number => $"{number}: two decimals, and neither 0.53 nor 0.59"),
            RewardAttribute reward => checkReward(value, reward.WithoutAmount),
            _ => null,
        };
    }

    private void checkWeight(Table table, FieldInfo field, WeightAttribute rule)
    {
        if (field.FieldType == typeof(int))
        {
            int sum = table.rows.Sum(entry => (int)field.GetValue(entry.row)!);
            if (table.rows.Count > 0 && (sum <= 0 || rule.Odd && sum % 2 == 0))
                table.report(1, $"{field.Name}: the weights add up to {sum}; they must be above 0{(rule.Odd ? " and odd" : "")}");
            return;
        }
        foreach (var (row, line) in table.rows)
        {
            var pairs = (int[][])field.GetValue(row)!;
            if (pairs.Any(pair => pair.Length != 2) || pairs.Sum(pair => pair[^1]) <= 0)
                table.report(line, $"{field.Name}: needs [value, weight] with a weight above 0");
        }
    }

    private string? checkReward(object value, bool withoutAmount)
    {
        foreach (int[] reward in value is int[] one ? [one] : (int[][])value)
        {
            if (reward.Length != (withoutAmount ? 2 : 3))
                return withoutAmount ? "a reward is [type, id]" : "a reward is [type, id, amount]";
            Type? table = reward[0] switch { EnumRewardType.res => typeof(GResConfig), EnumRewardType.item => typeof(GItemConfig), _ => null };
            if (table == null)
                return $"a table can only give resources (1) and items (2), not {reward[0]}";
            if (!has(table, reward[1]))
                return $"{_tables[table].schema.name} has no row {reward[1]}";
            if (!withoutAmount && reward[2] < 1)
                return "a reward's amount must be above 0";
        }
        return null;
    }

    private bool has(Type row, object key) => _tables[row].rows.Exists(entry => _tables[row].keyOf(entry.row).Equals(key));

    private bool isPicture(string text, bool bare) =>
        bare ? _pictures.Contains(text) : text.StartsWith(_uiAddress, StringComparison.Ordinal) && _pictures.Contains(text[_uiAddress.Length..]);

    // In single precision these two come out one hundredth too low.
    private static bool isHundredth(double number) =>
        Math.Abs(number * 100 - Math.Round(number * 100)) < 1e-4 && Math.Round(number * 100) is not (53 or 59);

    private static string? firstOf<T>(IEnumerable<T> values, Func<T, bool> isWrong, Func<T, string> message)
    {
        foreach (T value in values)
            if (isWrong(value))
                return message(value);
        return null;
    }

    private static IEnumerable<object> keysIn(object value, int column) => value switch
    {
        int[][] rows => rows.Where(row => row.Length > column).Select(row => (object)row[column]),
        float[][] rows => rows.Where(row => row.Length > column).Select(row => (object)(int)row[column]),
        int[] keys => keys.Select(key => (object)key),
        _ => [value],
    };

    private static string[] texts(object value) => value as string[] ?? [(string)value];

    private static IEnumerable<double> numbers(object value) => value switch
    {
        Array array => array.Cast<object>().SelectMany(numbers),
        float number => [Math.Round(number, 6)],
        _ => [Convert.ToDouble(value)],
    };

    private static bool isEmpty(object value) => value switch
    {
        Array array => array.Length == 0,
        string text => text == "",
        _ => value.Equals(Activator.CreateInstance(value.GetType())),
    };
}
