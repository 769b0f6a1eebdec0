namespace Tarlo.Packer;

/// <summary>Finds the name that somebody meant to write.</summary>
public static class Slip
{
    /// <summary>A question to put behind a message, or nothing when no name is close enough.</summary>
    public static string hint(string written, IEnumerable<string> names)
    {
        string? meant = names.Where(name => name != written).MinBy(name => distance(written, name));
        return meant != null && distance(written, meant) <= 1 + written.Length / 5 ? $"; did you mean \"{meant}\"?" : "";
    }

    /// <summary>How many letters must be put in, taken out or changed.</summary>
    private static int distance(string a, string b)
    {
        int[] row = [.. Enumerable.Range(0, b.Length + 1)];
        for (int i = 1; i <= a.Length; i++)
        {
            int diagonal = row[0];
            row[0] = i;
            for (int j = 1; j <= b.Length; j++)
                (diagonal, row[j]) = (row[j], Math.Min(Math.Min(row[j], row[j - 1]) + 1, diagonal + (a[i - 1] == b[j - 1] ? 0 : 1)));
        }
        return row[b.Length];
    }
}
