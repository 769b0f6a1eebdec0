namespace TarloEngine;

public static class ExtendMethod
{
    public static bool isEmpty(this string text) => text.Length == 0;

    /// <summary>The text from an index to its end.</summary>
    public static string slice(this string text, int start) => text[start..];

    /// <summary>The text from one index up to, not including, another.</summary>
    public static string slice(this string text, int start, int end) => text[start..end];
}

/// <summary>The same cuts for callers that don't extend texts.</summary>
public static class ExtendMethodUtils
{
    public static string slice(string text, int start) => ExtendMethod.slice(text, start);
    public static string slice(string text, int start, int end) => ExtendMethod.slice(text, start, end);
}
