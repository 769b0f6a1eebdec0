using System.Text.Json;

namespace TarloEngine;

/// <summary>How values of a type are written and read.</summary>
public abstract class JsonForm<T>
{
    public static readonly JsonForm<T> it = (JsonForm<T>)JsonForms.make(typeof(T));

    public abstract void write(JsonOut json, T value);

    /// <summary>Reads the value that the reader stands on, and leaves it on the value's last token.</summary>
    public abstract T read(ref Utf8JsonReader json);
}
