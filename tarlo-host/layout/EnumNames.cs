using System.Text;

namespace Tarlo.Layout;

/// <summary>The values of an enumeration by their names in layout files: lower case, words joined by hyphens.</summary>
public static class EnumNames<T> where T : struct, Enum
{
    public static readonly T[] values = (T[])Enum.GetValues(typeof(T));
    public static readonly string[] names = values.Select(v => hyphenated(v.ToString())).ToArray();
    public static readonly bool isFlags = typeof(T).IsDefined(typeof(FlagsAttribute), false);

    /// <summary>The value of a name; false when there is none.</summary>
    public static bool find(string name, out T value)
    {
        int index = Array.IndexOf(names, name);
        value = index < 0 ? default : values[index];
        return index >= 0;
    }

    /// <summary>The value of a number, without boxing; flags may be joined.</summary>
    public static T of(int number) =>
        !isFlags && number < values.Length ? values[number] : (T)Enum.ToObject(typeof(T), number);

    private static string hyphenated(string name)
    {
        var result = new StringBuilder();
        foreach (char c in name)
        {
            if (char.IsUpper(c) && result.Length > 0)
                result.Append('-');
            result.Append(char.ToLowerInvariant(c));
        }
        return result.ToString();
    }
}
