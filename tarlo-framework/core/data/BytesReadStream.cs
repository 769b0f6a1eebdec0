using System.Buffers.Binary;
using Tarlo.Host;
using System.Text;

namespace TarloEngine;

/// <summary>
/// Reads what <see cref="BytesWriteStream"/> writes. Inside a block, fields that an older program didn't write read as their
/// defaults, and those that a newer one added are skipped when the block ends. Elsewhere reading past the end is reported.
/// </summary>
public class BytesReadStream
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

    // ---- fixed fields ----

    public int readByte() => ensureCanRead(1) ? _buf[_off + _position++] : 0;
    public int readUnsignedByte() => readByte();
    public byte readByteB() => (byte)readByte();

    public bool readBoolean()
    {
        if (!_useBitBoolean)
            return readByte() != 0;
        if (_booleanBitIndex == -1)
        {
            _booleanBitValue = readByte();
            _booleanBitIndex = 0;
        }
        bool value = (_booleanBitValue & (1 << _booleanBitIndex)) != 0;
        if (++_booleanBitIndex == 8)
            clearBooleanPos();
        return value;
    }

    public int readRawShort() => ensureCanRead(2) ? BinaryPrimitives.ReadInt16BigEndian(take(2)) : 0;
    public int readRawUnsignedShort() => ensureCanRead(2) ? BinaryPrimitives.ReadUInt16BigEndian(take(2)) : 0;
    public int readRawInt() => ensureCanRead(4) ? BinaryPrimitives.ReadInt32BigEndian(take(4)) : 0;
    public long readRawLong() => ensureCanRead(8) ? BinaryPrimitives.ReadInt64BigEndian(take(8)) : 0;
    public float readFloat() => BitConverter.Int32BitsToSingle(readRawInt());
    public double readDouble() => BitConverter.Int64BitsToDouble(readRawLong());
    public Vector3 readVector3() => new(readFloat(), readFloat(), readFloat());

    // ---- numbers of variable width ----

    public int readInt()
    {
        if (!ensureCanRead(1))
            return 0;
        int first = _buf[_off + _position];
        int size = readSize(first & 0x7F);
        return first > 0x7F ? -size : size;
    }

    public long readLong()
    {
        if (!ensureCanRead(1))
            return 0;
        int first = _buf[_off + _position];
        long size = (first & 0x7C) != 0x04 ? readSize(first & 0x7F) : ensureCanRead(9) ? BinaryPrimitives.ReadInt64BigEndian(take(9)[1..]) : 0;
        return first > 0x7F ? -size : size;
    }

    private int readSize(int first)
    {
        if (first >= 0x40)
            return _buf[_off + _position++] & 0x3F;
        if (first >= 0x20)
            return readRawUnsignedShort() & 0x1FFF;
        if (first >= 0x10)
            return readRawInt() & 0x0FFFFFFF;
        if (first >= 0x08)
            return ensureCanRead(5) ? BinaryPrimitives.ReadInt32BigEndian(take(5)[1..]) : 0;
        return invalidNumber(first);
    }

    public int readShort()
    {
        if (!ensureCanRead(1))
            return 0;
        int first = _buf[_off + _position];
        int size = (first & 0x7F) switch
        {
            >= 0x20 => readSize(first & 0x7F),
            >= 0x10 => ensureCanRead(3) ? BinaryPrimitives.ReadInt16BigEndian(take(3)[1..]) : 0,
            var kind => invalidNumber(kind),
        };
        return first > 0x7F ? -size : size;
    }

    public int readUnsignedShort()
    {
        if (!ensureCanRead(1))
            return 0;
        int first = _buf[_off + _position];
        if (first >= 0x80)
            return readByte() & 0x7F;
        if (first >= 0x40)
            return readRawUnsignedShort() & 0x3FFF;
        if (first >= 0x20)
            return ensureCanRead(3) ? BinaryPrimitives.ReadUInt16BigEndian(take(3)[1..]) : 0;
        return invalidNumber(first);
    }

    private int invalidNumber(int first)
    {
        reportDamage("readShort,invalid number:" + first);
        return 0;
    }

    /// <summary>A length or count; 0 without a report if its bytes aren't all there.</summary>
    public int readLen()
    {
        if (_readLock || bytesAvailable() < 1)
            return missingLen();
        int first = _buf[_off + _position];
        if (first < 0x10)
        {
            reportDamage("readLen,invalid number:" + first);
            return 0;
        }
        int width = first >= 0x80 ? 1 : first >= 0x40 ? 2 : first >= 0x20 ? 4 : 5;
        if (bytesAvailable() < width)
            return missingLen();
        int value = width switch
        {
            1 => readByte() & 0x7F,
            2 => readRawUnsignedShort() & 0x3FFF,
            4 => readRawInt() & 0x1FFFFFFF,
            _ => BinaryPrimitives.ReadInt32BigEndian(take(5)[1..]),
        };
        if (_readLenLimit > 0 && value >= _readLenLimit && TarloSetting.needBytesLenLimitError)
            Ctrl.throwError("readLen,超过长度限制:" + value);
        return value;
    }

    private int missingLen()
    {
        isDamaged |= _readNum == 0;
        return 0;
    }

    /// <summary>
    /// The count of a collection. More elements than there are bytes left can only come from damaged data, which would make the
    /// program ask for gigabytes: reported, and read as none.
    /// </summary>
    public int readCount()
    {
        int count = readLen();
        if (count >= 0 && (_useBitBoolean || count <= bytesAvailable()))
            return count;
        reportDamage("集合长度超过剩余数据:" + count);
        return 0;
    }

    // ---- texts and bytes ----

    public string readUTF() => readUTFBytes(readLen());

    public string readUTFBytes(int length) => length == 0 || !ensureCanRead(length) ? "" : Encoding.UTF8.GetString(take(length));

    public bool readByteArr(byte[] to, int off, int len)
    {
        if (!ensureCanRead(len))
            return false;
        take(len).CopyTo(to.AsSpan(off, len));
        return true;
    }

    /// <summary>A copy of the next bytes; the position doesn't move.</summary>
    public byte[] readByteArr(int len) => ensureCanRead(len) ? _buf.AsSpan(_off + _position, len).ToArray() : BytesUtils.EmptyByteArr;

    // ---- blocks ----

    public IntList getReadStack() => _readStack ??= new IntList();

    /// <summary>How many blocks are open.</summary>
    internal int depth => _readNum;

    public void startReadObj()
    {
        int size = readLen();
        if (_useBitBoolean)
        {
            getReadStack().add2(_booleanBitIndex, _booleanBitValue);
            clearBooleanPos();
        }
        getReadStack().add(_length);
        _readNum++;
        _length = (int)Math.Min((long)_position + size, int.MaxValue);
    }

    public void endReadObj()
    {
        if (_readNum == 0)
        {
            Ctrl.throwError("不该出现的");
            return;
        }
        _readNum--;
        _position = _length;
        _readLock = false;
        _length = _readStack!.pop();
        if (!_useBitBoolean)
            return;
        _booleanBitValue = _readStack.pop();
        _booleanBitIndex = _readStack.pop();
    }

    // ---- records of any class, told by their data id ----

    public BaseData? readDataFull() => readBoolean() ? readDataFullNotNull() : null;

    public BaseData? readDataFullNotNull()
    {
        if (isEmpty())
            return null;
        startReadObj();
        BaseData? data = createById();
        data?.readBytesFullWithoutLen(this);
        endReadObj();
        return data;
    }

    public BaseData? readDataSimple() => readBoolean() ? readDataSimpleNotNull() : null;

    public BaseData? readDataSimpleNotNull()
    {
        if (isEmpty())
        {
            isDamaged |= _readNum == 0;
            return null;
        }
        BaseData? data = createById();
        data?.readBytesSimple(this);
        return data;
    }

    private BaseData? createById()
    {
        int id = readShort();
        if (isStrict && !BytesControl.hasData(id))
            reportDamage("找不到Data类型," + id);
        if (id >= 1)
            return BytesControl.getDataByID(id);
        Ctrl.print("不该找不到dataID", id);
        return null;
    }

    public void throwError(string text)
    {
        if (isStrict)
            throw new InvalidDataException(text);
        Ctrl.throwError(text);
    }

    /// <summary>A record of one class was read where another was declared, and can't become it.</summary>
    public void throwTypeReadError(Type declared, Type read) => throwError("读取时，类型升级失败" + declared.Name + " " + read.Name);
}
