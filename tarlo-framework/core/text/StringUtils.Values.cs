using System.Text;

namespace TarloEngine;

// What logging and the clock need to write their lines.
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
}
