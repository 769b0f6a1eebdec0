namespace TarloEngine;

/// <summary>
/// Reads what <see cref="BytesWriteStream"/> writes. Inside a block, fields that an older program didn't write read as their
/// defaults, and those that a newer one added are skipped when the block ends. Elsewhere reading past the end is reported.
/// </summary>
public partial class BytesReadStream
{
    private bool _useBitBoolean = TarloSetting.bytesUseBitBoolean;
    private byte[] _buf = BytesUtils.EmptyByteArr;
    private int _off;
    private int _length;
    private int _position;
    private int _readLenLimit;
    private int _readNum;
    /// <summary>The block's data is over: all reads give defaults until it is left.</summary>
    private bool _readLock;
    private IntList? _readStack;
    private int _booleanBitIndex = -1;
    private int _booleanBitValue;
    private DataPool? _pool;

    /// <summary>A read outside any block has asked for something that the data doesn't hold, and got a default.</summary>
    public bool isDamaged { get; private set; }

    /// <summary>Damaged data ends the read with an exception, instead of a report and a default for each field that it concerns.</summary>
    public bool isStrict;

    public BytesReadStream() { }

    public BytesReadStream(int size) => _buf = new byte[size];

    public BytesReadStream(byte[] buf) => setBuf(buf);

    public BytesReadStream(byte[] buf, int off, int length) => setBuf(buf, off, length);

    // ---- state ----

    public void setBuf(byte[] buf) => setBuf(buf, 0, buf.Length);

    /// <summary>Reads the caller's bytes in place.</summary>
    public void setBuf(byte[] buf, int off, int length)
    {
        _buf = buf;
        _off = Math.Clamp(off, 0, buf.Length);
        clear();
        _length = Math.Clamp(length, 0, buf.Length - _off);
    }

    public void clear()
    {
        _length = 0;
        _position = 0;
        _readLenLimit = 0;
        _readNum = 0;
        _readLock = false;
        isDamaged = false;
        _readStack?.clear();
        clearBooleanPos();
    }

    public byte[] getBuf() => _buf;
    public int length() => _length;
    public int getPosition() => _position;
    public int bytesAvailable() => _length - _position;
    public bool isEmpty() => _position == _length;

    public void setPosition(int value)
    {
        if (value < 0)
        {
            Ctrl.throwError("位置不能小于0");
            _position = 0;
        }
        else if (value > _length)
            tailError();
        else
            _position = value;
    }

    public void setLength(int value)
    {
        if (value > _buf.Length - _off)
            tailError();
        else
            _length = value;
    }

    public void setUseBitBoolean(bool value) => _useBitBoolean = value;

    public void clearBooleanPos() => _booleanBitIndex = -1;

    /// <summary>Lengths from here on are reported; 0 for none.</summary>
    public void setReadLenLimit(int value) => _readLenLimit = value;

    /// <summary>Where records come from; none for new ones.</summary>
    public void setDataPool(DataPool? pool) => _pool = pool;

    internal bool hasPool => _pool != null;

    public BaseData? createData(int dataId) => _pool == null ? BytesControl.getDataByID(dataId) : _pool.createData(dataId);

    /// <summary>Reads the format version at the head of a file and compares it.</summary>
    public bool checkVersion(int version) => bytesAvailable() >= 4 && readRawInt() == version;

    public int getHashCheck() => getHashCheck(0, _length);
    public int getHashCheck(int pos, int length) => BytesUtils.getHashCheck(_buf, _off + pos, length);

    /// <summary>Replaces the contents by what they hold in zlib form.</summary>
    public void unCompress() => setBuf(BytesUtils.uncompressByteArr(_buf, _off, _length));

    public override string ToString() => BytesUtils.bytesToString(_buf, _off, _length);

    // ---- bounds ----

    public bool ensureCanRead(int n)
    {
        if (_readLock)
            return false;
        if (n >= 0 && (long)_position + n <= _length)
            return true;
        tailError();
        return false;
    }

    /// <summary>The data is over: reported outside a block, silent within.</summary>
    public void tailError()
    {
        int pos = _position;
        _position = _length;
        if (_readNum > 0)
            _readLock = true;
        else
            reportDamage("遇到文件尾,pos:" + pos + " length:" + _length);
    }

    private void reportDamage(string text)
    {
        isDamaged = true;
        throwError(text);
    }

    private ReadOnlySpan<byte> take(int n)
    {
        ReadOnlySpan<byte> bytes = _buf.AsSpan(_off + _position, n);
        _position += n;
        return bytes;
    }
}
