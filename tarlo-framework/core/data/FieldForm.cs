namespace TarloEngine;

/// <summary>How a field that is more than a plain number or text is written, read, copied, compared and dumped. Generated records keep one for each such field.</summary>
public abstract class FieldForm<T>
{
    /// <summary>The type as dumps name it.</summary>
    public abstract string typeText { get; }

    public abstract void write(BytesWriteStream stream, T value, bool full);

    /// <summary>Reads a value; may fill and return the old one.</summary>
    public abstract T read(BytesReadStream stream, T? old, bool full);

    /// <summary>A deep copy; may fill and return the old value.</summary>
    public abstract T copy(T value, T? old);

    public abstract bool same(T a, T b);

    /// <summary>Writes the value's text, without an end of line.</summary>
    public abstract void dump(DataWriter writer, T value);

    /// <summary>What stands in for a missing value.</summary>
    public abstract T empty();
}
