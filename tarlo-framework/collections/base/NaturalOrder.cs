namespace TarloEngine;

/// <summary>The ascending order of a type: numbers by value, texts by their characters, never by a language's rules.</summary>
internal static class NaturalOrder<T>
{
    public static readonly IComparer<T> comparer = typeof(T) == typeof(string) ? (IComparer<T>)(object)StringComparer.Ordinal : Comparer<T>.Default;
}
