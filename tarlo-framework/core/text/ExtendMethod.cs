namespace TarloEngine;

public static class ExtendMethod
{
    public static bool isEmpty(this string text) => text.Length == 0;

    /// <summary>The text from an index to its end.</summary>
    public static string slice(this string text, int start) => text[start..];

    /// <summary>The text from one index up to, not including, another.</summary>
    public static string slice(this string text, int start, int end) => text[start..end];
}
