using System.Text;
using System.Text.RegularExpressions;

namespace TarloEngine;

// Finding, cutting and replacing pieces of a text.
public static partial class StringUtils
{
    /// <summary>Puts the first value for "$1", the second for "$2" and so on. "$1" is also replaced inside "$10".</summary>
    public static string replaceWithSign(string text, string[]? args)
    {
        if (args == null || !text.Contains('$'))
            return text;
        for (int i = 0; i < args.Length; i++)
            text = text.Replace("$" + (i + 1), args[i]);
        return text;
    }

    /// <summary>Which of several texts comes first, and where.</summary>
    public class IndexOfResult
    {
        public int index = -1;
        public string content = "";
    }

    public static IndexOfResult indexOfEx(string text, string[] needles, int fromIndex)
    {
        var result = new IndexOfResult();
        foreach (string needle in needles)
        {
            int index = text.IndexOf(needle, fromIndex, StringComparison.Ordinal);
            if (index != -1 && (result.index == -1 || index < result.index))
                (result.index, result.content) = (index, needle);
        }
        return result;
    }

    public static int indexOf(string text, string[] needles, int fromIndex) => indexOfEx(text, needles, fromIndex).index;

    /// <summary>Where the bracket that opens next is closed, or −1.</summary>
    public static int getAnotherIndex(string text, string left, string right, int fromIndex)
    {
        int at = text.IndexOf(left, fromIndex, StringComparison.Ordinal) + left.Length;
        for (int depth = 1; ;)
        {
            IndexOfResult next = indexOfEx(text, [left, right], at);
            if (next.index == -1)
                return -1;
            depth += next.content == left ? 1 : -1;
            if (depth == 0)
                return next.index;
            at = next.index + next.content.Length;
        }
    }

    public static string[] split(string text, string separator) => text.Split(separator);
    public static string[] split(string text, char separator) => text.Split(separator);

    /// <summary>Without the blanks at both ends; tabs and line ends stay.</summary>
    public static string trim(string? text) => text?.Trim(' ') ?? "";

    public static string trimAll(string text) => Regex.Replace(text, @"\s", "");

    public static string firstCharUpper(string text) => text == "" ? text : char.ToUpperInvariant(text[0]) + text[1..];
    public static string firstCharLower(string text) => text == "" ? text : char.ToLowerInvariant(text[0]) + text[1..];

    /// <summary>Puts the character for each "U+4e00".</summary>
    public static string replaceUnicodePlusToString(string text) =>
        Regex.Replace(text, @"U\+[0-9a-fA-F]{4,5}", match => char.ConvertFromUtf32(Convert.ToInt32(match.Value[2..], 16)));

    public static string stringToUnicode(string text)
    {
        var builder = new StringBuilder();
        foreach (char unit in text)
            builder.Append(unit < 256 ? ((int)unit).ToString() : "\\u" + ((int)unit).ToString("x"));
        return builder.ToString();
    }

    /// <summary>Every piece between two marks, which are regular expressions.</summary>
    public static SList<string> getValueBetween(string text, string start, string end)
    {
        var list = new SList<string>();
        foreach (Match match in Regex.Matches(text, "(?<=(" + start + @"))[.\s\S]*?(?=(" + end + "))", RegexOptions.Singleline | RegexOptions.Multiline))
        {
            int inner = match.Value.LastIndexOf(start, StringComparison.Ordinal);
            list.add(inner == -1 ? match.Value : match.Value[(inner + start.Length)..]);
        }
        return list;
    }
}
