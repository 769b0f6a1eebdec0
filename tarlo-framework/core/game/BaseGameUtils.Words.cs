namespace TarloEngine;

// The shared filter for what players write.
public static partial class BaseGameUtils
{
    private const char _replaceChar = '*';
    private static readonly char[] _ignoreChars = [.. "\u3000 *-_+/.()&%$#@!"];
    private static readonly ACStringFilter _strFilter = new(_ignoreChars, _replaceChar, TarloSetting.acStringFilterKeepWholeWords);

    public static bool initStrFilter(SList<string> words) => _strFilter.init(words);
    public static bool hasSensitiveWord(string text) => _strFilter.contain(text);
    public static string replaceSensitiveWord(string text) => _strFilter.replace(text);
}
