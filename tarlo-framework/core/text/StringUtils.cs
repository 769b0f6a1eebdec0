using System.Security.Cryptography;
using System.Text;

namespace TarloEngine;

/// <summary>Helpers for texts. Lengths and places count 16-bit units.</summary>
public static partial class StringUtils
{
    private static readonly int[] _intSizeTable = [9, 99, 999, 9999, 99999, 999999, 9999999, 99999999, 999999999, int.MaxValue];

    /// <summary>The values as one text, separated by commas; nested arrays are written in place.</summary>
    public static string objectsToString(object?[] args)
    {
        if (args.Length == 0)
            return "";
        if (args.Length == 1)
            return args[0] is object?[] inner ? objectsToString(inner) : valueToString(args[0]);
        var builder = new StringBuilder();
        writeObjectsToStringBuilder(builder, args);
        return builder.ToString();
    }

    public static void writeObjectsToStringBuilder(StringBuilder builder, object?[] args)
    {
        for (int i = 0; i < args.Length; i++)
        {
            if (i > 0)
                builder.Append(',');
            if (args[i] is object?[] inner)
                writeObjectsToStringBuilder(builder, inner);
            else
                builder.Append(valueToString(args[i]));
        }
    }

    /// <summary>Number of decimal digits of a number that isn't negative.</summary>
    public static int intStrSize(int n)
    {
        int i = 0;
        while (n > _intSizeTable[i])
            i++;
        return i + 1;
    }

    /// <summary>Writes a number with zeros in front up to the given width.</summary>
    public static void writeIntWei(StringBuilder builder, int num, int wei)
    {
        builder.Append('0', Math.Max(0, wei - intStrSize(num)));
        builder.Append(num);
    }

    private static string valueToString(object? value) => value?.ToString() ?? "null";

    // ---- checks ----

    public static bool strToBoolean(string? text) => text is "true" or "1";
    public static string booleanToStr(bool flag) => flag ? "1" : "0";
    public static bool isNullOrEmpty(string? text) => string.IsNullOrEmpty(text);

    /// <summary>Nothing but blanks, tabs, line ends and carets.</summary>
    public static bool isNoneContent(string text) => text.AsSpan().IndexOfAnyExcept(" ^\n\r\t") < 0;

    public static bool isLetterAndNumber(string text) => text.Length > 0 && text.All(char.IsAsciiLetterOrDigit);
    public static bool isCharIsNumber(char ch) => char.IsAsciiDigit(ch);

    /// <summary>The text's width where wide characters count as two.</summary>
    public static int getCharMachineNum(string text) => text.Sum(unit => unit > 255 ? 2 : 1);

    public static int getCharCount(string text, char ch) => text.AsSpan().Count(ch);
    public static int positiveHashCode(string text) => Math.Abs(AnyKey<string>.hash(text) % int.MaxValue);

    // ---- numbers as text ----

    public static string getDoubleNumStr(int num) => num > 9 ? num.ToString() : "0" + num;

    /// <summary>The number with so many digits after the point.</summary>
    public static string roundStrF(float num, int wei) => num.ToString("F" + wei);
    public static string roundStrD(double num, int wei) => num.ToString("F" + wei);
    public static string roundStrF2(float num) => roundStrF(num, 2);
    public static string roundStrD2(double num) => roundStrD(num, 2);

    /// <summary>The number cut to two digits after the point, without zeros at its end.</summary>
    public static string floorStrF2(float num) => (MathF.Floor(num * 100) / 100.0).ToString();
    public static string floorStrD2(double num) => (Math.Floor(num * 100) / 100).ToString();

    /// <summary>A size as "1.50KB".</summary>
    public static string toMBString(long num, int wei = 2) => num switch
    {
        < 1L << 10 => num + "B",
        < 1L << 20 => roundStrF(num / 1024f, wei) + "KB",
        < 1L << 30 => roundStrF(num / 1048576f, wei) + "MB",
        _ => roundStrF(num / 1073741824f, wei) + "GB",
    };

    // ---- digests ----

    public static string md5(string text) => md5(Encoding.UTF8.GetBytes(text));
    public static string md5(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));
}
