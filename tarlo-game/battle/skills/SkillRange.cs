namespace Battle;

/// <summary>The rows that a skill reaches, read from its table's text once.</summary>
public sealed class SkillRange
{
    /// <summary>The first row that is filled; one filled row by chance; all of them; a single row.</summary>
    public const int FIRST = 1, ONE = 2, ALL = 3, SINGLE = 4;

    private static readonly Dictionary<string, SkillRange> _known = [];

    /// <summary>One of the four above.</summary>
    public readonly int kind;
    public readonly int[] rows;

    private SkillRange(string text)
    {
        kind = text.Contains('>') ? FIRST : text.Contains('|') ? ONE : text.Contains('&') ? ALL : SINGLE;
        rows = [.. text.Split('>', '|', '&').Select(row => int.TryParse(row, out int number) ? number : 0)];
    }

    public static SkillRange of(string skillRange)
    {
        if (!_known.TryGetValue(skillRange, out SkillRange? range))
            _known.Add(skillRange, range = new SkillRange(skillRange));
        return range;
    }
}
