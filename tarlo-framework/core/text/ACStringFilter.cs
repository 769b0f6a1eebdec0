namespace TarloEngine;

/// <summary>
/// Finds listed words in a text, also with signs strewn in between, and puts another character over them.
/// A word that begins inside one that was begun and not finished isn't found.
/// </summary>
public partial class ACStringFilter
{
    // Their lower-case forms are plain Latin letters.
    private const string _ignoreLowerCaseChars = "\u0130\u212A";

    private readonly Node _entry = new('\0', 0);
    private readonly CharSet _ignoreChars = new();
    private readonly char _subChar;
    private readonly bool _keepWholeWord;

    /// <param name="keepWholeWord">Words of Latin letters count only where no other letter touches them.</param>
    public ACStringFilter(char[] ignoreChars, char subChar, bool keepWholeWord)
    {
        _ignoreChars.addAll(ignoreChars);
        _subChar = subChar;
        _keepWholeWord = keepWholeWord;
    }

    /// <summary>Takes a list of words in place of the last one.</summary>
    public bool init(SList<string> words)
    {
        clear();
        foreach (string word in words)
            addWord(StringUtils.trim(word));
        _entry.optimize();
        return true;
    }

    public void clear() => _entry.clear();

    public bool contain(string text) => find(text, null);

    /// <summary>The text with every character of a found word replaced; the same text if there is none.</summary>
    public string replace(string text)
    {
        char[] result = text.ToCharArray();
        return find(text, result) ? new string(result) : text;
    }

    public bool isIgnore(char c) => _ignoreChars.contains(c);

    public static bool isLatinChar(char c) => char.IsAsciiLetterLower(c);

    public static char toLowerCaseWithoutConflict(char c) => _ignoreLowerCaseChars.Contains(c) ? c : char.ToLowerInvariant(c);

    private void addWord(string word)
    {
        Node node = _entry;
        bool isLatin = _keepWholeWord;
        foreach (char unit in word)
        {
            char c = toLowerCaseWithoutConflict(unit);
            isLatin &= isLatinChar(c);
            node = node.sureChild(c);
            // A shorter word covers this one.
            if (node is { isTerminal: true, isAllLatin: false })
                return;
        }
        if (node == _entry)
            return;
        node.isTerminal = true;
        node.isAllLatin = isLatin;
        if (!isLatin)
            node.clear();
    }

    /// <summary>Whether the text holds a word. With an array for the result, writes over all of them; without, stops at the first.</summary>
    private bool find(string text, char[]? result)
    {
        Node node = _entry;
        int skipped = 0;
        int end = 0;
        for (int i = 0; i < text.Length; i++)
        {
            char c = toLowerCaseWithoutConflict(text[i]);
            bool ignored = isIgnore(c);
            if (node.getChild(c) is { } child)
                node = child;
            else if (!ignored)
            {
                node = _entry.getChild(c) ?? _entry;
                skipped = 0;
            }
            if (ignored && node != _entry)
                skipped++;
            if (!node.isTerminal)
                continue;
            int start = i + 1 - node.level - skipped;
            if (node.isAllLatin && (isLatinAt(text, start - 1) || isLatinAt(text, i + 1)))
            {
                // A longer word may go on from here.
                continue;
            }
            if (result == null)
                return true;
            start = Math.Max(start, end);
            end = i + 1;
            Array.Fill(result, _subChar, start, end - start);
            node = _entry;
            skipped = 0;
        }
        return end > 0;
    }

    private static bool isLatinAt(string text, int index) => index >= 0 && index < text.Length && isLatinChar(toLowerCaseWithoutConflict(text[index]));
}
