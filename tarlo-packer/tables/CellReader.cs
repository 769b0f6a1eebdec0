/*
 * Turns the text of a table cell into a boxed value of the type asked for, going from the outer
 * array through inner ones down to single values, which readOne parses without regard to the
 * machine's culture.
 */
using System.Globalization;

namespace Tarlo.Packer.Tables;

/// <summary>Values from cells: ";" parts the elements of an array, "/" the numbers of an inner one. An empty cell is 0 or empty.</summary>
public static class CellReader
{
    /// <exception cref="FormatException">The text doesn't fit the type.</exception>
    public static object read(string text, Type type)
    {
        // A plain string keeps its outer spaces; other cells and the elements of arrays are
        // trimmed.
        text = type == typeof(string) ? text : text.Trim();
        if (!type.IsArray)
            return readOne(text, type);
        Type element = type.GetElementType()!;
        // An empty cell gives no elements, but an empty part counts as one: "1;;3" as int[] is 1,
        // 0, 3.
        string[] parts = text == "" ? [] : text.Split(';');
        var array = Array.CreateInstance(element, parts.Length);
        for (int i = 0; i < parts.Length; i++)
            array.SetValue(element.IsArray ? readInner(parts[i], element) : readOne(parts[i].Trim(), element), i);
        return array;
    }

    private static Array readInner(string text, Type type)
    {
        Type element = type.GetElementType()!;
        string[] parts = text.Trim() == "" ? [] : text.Split('/');
        var array = Array.CreateInstance(element, parts.Length);
        for (int i = 0; i < parts.Length; i++)
            array.SetValue(readOne(parts[i].Trim(), element), i);
        return array;
    }

    private static object readOne(string text, Type type)
    {
        if (type == typeof(string))
            return text;
        if (text == "")
            return Activator.CreateInstance(type)!;
        if (type == typeof(bool))
            return text is "1" or "true" || (text is "0" or "false" ? false : throw new FormatException());
        // The cast keeps the int boxed as an int; without it both branches would become float,
        // which an int[] doesn't take.
        return type == typeof(int)
            ? (object)int.Parse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture)
            : float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);
    }
}
