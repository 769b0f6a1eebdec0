namespace TarloEngine;

// What the containers need.
public static partial class ObjectUtils
{
    public static readonly int[] EmptyIntArr = [];
    public static readonly long[] EmptyLongArr = [];
    public static readonly char[] EmptyCharArr = [];

    public static void arrayFill<T>(T[] arr, T v) => Array.Fill(arr, v);

    /// <summary>Writes a new value over every occurrence of an old one.</summary>
    public static void arrayReplace<T>(T[] arr, T oldValue, T newValue) where T : struct, IEquatable<T> => arr.AsSpan().Replace(oldValue, newValue);
}
