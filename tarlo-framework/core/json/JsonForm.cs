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

/// <summary>The same for types whose values may be null.</summary>
internal abstract class ObjectForm<T> : JsonForm<T?> where T : notnull
{
    public sealed override void write(JsonOut json, T? value)
    {
        if (value == null)
            json.nullValue();
        else
            writeValue(json, value);
    }

    public sealed override T? read(ref Utf8JsonReader json) => json.TokenType == JsonTokenType.Null ? default : readValue(ref json);

    protected abstract void writeValue(JsonOut json, T value);
    protected abstract T readValue(ref Utf8JsonReader json);
}
