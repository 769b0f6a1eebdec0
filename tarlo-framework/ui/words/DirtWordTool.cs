using System.Text;

namespace TarloEngine;

/// <summary>Finds listed words in a text and stars them out.</summary>
public static class DirtWordTool
{
    /// <summary>The shared tree of the word filter.</summary>
    public static readonly DirtWordNode root = new();

    public static void Initialize(IEnumerable<string> words)
    {
        foreach (string word in words)
            AddDirtWord(word.Trim('\r'), root);
    }

    public static void AddDirtWord(string word, DirtWordNode root)
    {
        DirtWordNode node = root;
        for (int i = 0; i < word.Length; i++)
            node = node.AppendChild(word[i], i == word.Length - 1);
    }

    public static bool HasDirtWord(string str)
    {
        ReplaceDirtWord(str, root, out SList<DirtWordNode> match);
        return !match.isEmpty();
    }

    public static string? ReplaceDirtWord(string? str) => ReplaceDirtWord(str, root, out _);

    public static string? ReplaceDirtWord(string? str, out SList<DirtWordNode> match) => ReplaceDirtWord(str, root, out match);

    /// <summary>The text with a star for each character of a found word; the matches in the order of the text.</summary>
    public static string? ReplaceDirtWord(string? str, DirtWordNode root, out SList<DirtWordNode> match)
    {
        match = new SList<DirtWordNode>();
        if (str == null)
            return null;
        var result = new StringBuilder(str.Length);
        int start = 0;
        while (start < str.Length)
        {
            DirtWordNode node = root;
            int end = start;
            while (end < str.Length && node[str[end]] is { } next)
            {
                node = next;
                end++;
            }
            if (node == root)
            {
                result.Append(str[start++]);
                continue;
            }
            // The walk goes as far as it can and never back: a word that begins inside it isn't found.
            if (node.Terminated || node.CanTerminate && end < str.Length)
            {
                match.add(new DirtWordNode { Index = start, Word = node.Word });
                result.Append('*', node.Word.Length);
            }
            else
                result.Append(node.Word);
            start = end;
        }
        return result.ToString();
    }
}
