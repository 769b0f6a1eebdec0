namespace Battle;

/// <summary>Rows of abilities that ask for something their timing doesn't have. Each is told once.</summary>
internal static class AbilityMistakes
{
    private static readonly HashSet<(string, int)> _told = [];

    public static void report(string table, int key, int timing)
    {
        if (_told.Add((table, key)))
            Ctrl.errorLog("[AbilityObj] " + table + " " + key + " 与触发时机不符:" + timing);
    }
}
