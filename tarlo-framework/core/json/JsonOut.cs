using System.Globalization;

namespace TarloEngine;

/// <summary>Writes JSON, in ASCII only, into a buffer that grows and is used again.</summary>
public sealed class JsonOut
{
    private const int _maxDepth = 100;
    private const int _longestNumber = 32;

    private byte[] _buffer = new byte[1024];
    private int _length;
    private int _depth;
    private bool _needComma;

    public ReadOnlySpan<byte> written => _buffer.AsSpan(0, _length);

    public void clear()
    {
        _length = _depth = 0;
        _needComma = false;
    }

    public void startObject() => start('{');
    public void endObject() => end('}');
    public void startArray() => start('[');
    public void endArray() => end(']');

    /// <summary>The name of the member whose value comes next.</summary>
    public void name(string name)
    {
        value(name);
        put(':');
        _needComma = false;
    }

    public void name(long number)
    {
        separate();
        put('"');
        format(number);
        put('"');
        put(':');
        _needComma = false;
    }

    public void nullValue()
    {
        separate();
        put("null"u8);
    }

    public void value(bool value)
    {
        separate();
        put(value ? "true"u8 : "false"u8);
    }

    public void value(int value) => this.value((long)value);

    public void value(uint value) => this.value((long)value);

    public void value(long value)
    {
        separate();
        format(value);
    }

    /// <summary>At most seven digits. What is no number is written as 0, since it could not be read back.</summary>
    public void value(float value)
    {
        separate();
        reserve(_longestNumber);
        (float.IsFinite(value) ? value : 0).TryFormat(_buffer.AsSpan(_length), out int count, "G7", CultureInfo.InvariantCulture);
        _length += count;
    }

    public void value(string? value)
    {
        if (value == null)
        {
            nullValue();
            return;
        }
        separate();
        reserve(value.Length * 6 + 2);
        put('"');
        foreach (char c in value)
            if (c is >= ' ' and <= '~' and not ('"' or '\\'))
                _buffer[_length++] = (byte)c;
            else
                escape(c);
        put('"');
    }

    private void escape(char c)
    {
        _buffer[_length++] = (byte)'\\';
        int letter = "\"\\\b\t\n\f\r".IndexOf(c);
        if (letter >= 0)
        {
            _buffer[_length++] = "\"\\btnfr"u8[letter];
            return;
        }
        _buffer[_length++] = (byte)'u';
        for (int shift = 12; shift >= 0; shift -= 4)
            _buffer[_length++] = "0123456789ABCDEF"u8[c >> shift & 15];
    }

    private void format(long value)
    {
        reserve(_longestNumber);
        value.TryFormat(_buffer.AsSpan(_length), out int count, default, CultureInfo.InvariantCulture);
        _length += count;
    }

    private void start(char bracket)
    {
        if (++_depth > _maxDepth)
            throw new InvalidOperationException("records lie more than 100 deep inside each other");
        separate();
        put(bracket);
        _needComma = false;
    }

    private void end(char bracket)
    {
        _depth--;
        put(bracket);
        _needComma = true;
    }

    private void separate()
    {
        if (_needComma)
            put(',');
        _needComma = true;
    }

    private void put(char c)
    {
        reserve(1);
        _buffer[_length++] = (byte)c;
    }

    private void put(ReadOnlySpan<byte> text)
    {
        reserve(text.Length);
        text.CopyTo(_buffer.AsSpan(_length));
        _length += text.Length;
    }

    private void reserve(int count)
    {
        if (_length + count > _buffer.Length)
            Array.Resize(ref _buffer, Math.Max(_buffer.Length * 2, _length + count));
    }
}
