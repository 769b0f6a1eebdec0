namespace TarloEngine;

/// <summary>
/// Writes the one binary encoding of all files and messages. Fixed fields are big-endian; numbers and lengths take as many bytes as
/// they need, which their first byte tells; a nested block has its length in front, so that a reader can skip what it doesn't know.
/// </summary>
public partial class BytesWriteStream : PoolObject
{
    private const int _firstCapacity = 8;

    private readonly bool _canGrow;
    private bool _useBitBoolean = TarloSetting.bytesUseBitBoolean;
    private byte[] _buf;
    private int _length;
    private int _position;
    private int _writeLenLimit;
    private IntList? _writeStack;
    private int _booleanBufPos = -1;
    private int _booleanBitIndex;

    public BytesWriteStream() : this(_firstCapacity) { }

    public BytesWriteStream(int size)
    {
        _buf = new byte[BytesUtils.getCapacitySize(size)];
        _canGrow = true;
    }

    /// <summary>Writes over the caller's array, which can't grow.</summary>
    public BytesWriteStream(byte[] buf)
    {
        _buf = buf;
        _length = buf.Length;
    }

    // ---- state ----

    public void setBuf(byte[] buf)
    {
        _buf = buf;
        _length = buf.Length;
        _position = 0;
        _writeLenLimit = 0;
    }

    /// <summary>The stream's own buffer; valid up to the length.</summary>
    public byte[] getBuf() => _buf;

    /// <summary>A copy of the valid bytes.</summary>
    public byte[] getByteArray() => _buf.AsSpan(0, _length).ToArray();

    public int getByte(int index) => _buf[index];

    public int length() => _length;

    /// <summary>Lengthens the stream; never shortens it.</summary>
    public void setLength(int value)
    {
        if (value <= _length)
            return;
        if (value >= _buf.Length)
            grow(value);
        _length = value;
    }

    public int getPosition() => _position;

    public void setPosition(int value)
    {
        if (value > _length)
        {
            tailError();
            return;
        }
        _position = Math.Max(0, value);
        if (value < 0)
            Ctrl.throwError("位置不能小于0");
    }

    public override void clear()
    {
        _length = 0;
        _position = 0;
        _writeLenLimit = 0;
        _writeStack?.clear();
        clearBooleanPos();
    }

    public void setUseBitBoolean(bool value) => _useBitBoolean = value;

    /// <summary>The next packed boolean begins a new byte.</summary>
    public void clearBooleanPos()
    {
        _booleanBufPos = -1;
        _booleanBitIndex = 0;
    }

    /// <summary>Lengths from here on are reported; 0 for none.</summary>
    public void setWriteLenLimit(int value) => _writeLenLimit = value;
    public int getWriteLenLimit() => _writeLenLimit;

    public int getHashCheck() => getHashCheck(0, _length);
    public int getHashCheck(int pos, int length) => BytesUtils.getHashCheck(_buf, pos, length);

    public override string ToString() => BytesUtils.bytesToString(_buf, 0, _length);

    /// <summary>Drops the first bytes.</summary>
    public void removeFront(int len)
    {
        if (len > _length)
            return;
        Buffer.BlockCopy(_buf, len, _buf, 0, _length - len);
        _length -= len;
        _position = Math.Max(0, _position - len);
        if (_length == 0)
            clear();
    }

    /// <summary>Replaces the contents by their zlib form.</summary>
    public void compress() => setBuf(BytesUtils.compressByteArr(_buf, 0, _length));

    // ---- room ----

    /// <summary>Makes room for so many bytes at the position. False if the stream can't grow.</summary>
    public bool ensureCanWrite(int n)
    {
        long end = (long)_position + n;
        if (end <= _length)
            return true;
        if (!_canGrow)
        {
            tailError();
            return false;
        }
        if (end > _buf.Length)
            grow(checked((int)end));
        _length = (int)end;
        return true;
    }

    private void grow(int size) => Array.Resize(ref _buf, BytesUtils.getCapacitySize(size));

    private void tailError()
    {
        int pos = _position;
        _position = _length;
        Ctrl.throwError("遇到文件尾,pos:" + pos + " length:" + _length);
    }

    /// <summary>The next bytes to fill; none if they don't fit.</summary>
    private Span<byte> take(int n)
    {
        if (!ensureCanWrite(n))
            return default;
        Span<byte> bytes = _buf.AsSpan(_position, n);
        _position += n;
        return bytes;
    }
}
