using System.Buffers.Binary;
using Tarlo.Host;
using System.Text;

namespace TarloEngine;

/// <summary>
/// Writes the one binary encoding of all files and messages. Fixed fields are big-endian; numbers and lengths take as many bytes as
/// they need, which their first byte tells; a nested block has its length in front, so that a reader can skip what it doesn't know.
/// </summary>
public class BytesWriteStream : PoolObject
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
        if (value < 0)
            Ctrl.throwError("位置不能小于0");
        else if (value > _length)
            tailError();
        else
        {
            _position = value;
            return;
        }
        _position = value < 0 ? 0 : _length;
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
            _position = _length;
            return false;
        }
        if (end > _buf.Length)
            grow(checked((int)end));
        _length = (int)end;
        return true;
    }

    private void grow(int size) => Array.Resize(ref _buf, BytesUtils.getCapacitySize(size));

    private void tailError() => Ctrl.throwError("遇到文件尾,pos:" + _position + " length:" + _length);

    /// <summary>The next bytes to fill; none if they don't fit.</summary>
    private Span<byte> take(int n)
    {
        if (!ensureCanWrite(n))
            return default;
        Span<byte> bytes = _buf.AsSpan(_position, n);
        _position += n;
        return bytes;
    }

    // ---- fixed fields ----

    public void writeByte(int value)
    {
        if (!ensureCanWrite(1))
            return;
        _buf[_position++] = (byte)value;
    }

    public void writeUnsignedByte(int value) => writeByte(value);

    public void writeBoolean(bool value)
    {
        if (!_useBitBoolean)
        {
            writeByte(value ? 1 : 0);
            return;
        }
        if (_booleanBufPos == -1)
        {
            _booleanBufPos = _position;
            _booleanBitIndex = 0;
            writeByte(0);
        }
        if (value)
            _buf[_booleanBufPos] |= (byte)(1 << _booleanBitIndex);
        if (++_booleanBitIndex == 8)
            clearBooleanPos();
    }

    public void writeRawShort(int value)
    {
        if (take(2) is { Length: > 0 } bytes)
            BinaryPrimitives.WriteInt16BigEndian(bytes, (short)value);
    }

    public void writeRawUnsignedShort(int value) => writeRawShort(value);

    public void writeRawInt(int value)
    {
        if (take(4) is { Length: > 0 } bytes)
            BinaryPrimitives.WriteInt32BigEndian(bytes, value);
    }

    public void writeRawLong(long value)
    {
        if (take(8) is { Length: > 0 } bytes)
            BinaryPrimitives.WriteInt64BigEndian(bytes, value);
    }

    /// <summary>The format version at the head of a file.</summary>
    public void writeVersion(int version) => writeRawInt(version);

    public void writeFloat(float value) => writeRawInt(BitConverter.SingleToInt32Bits(value));

    public void writeDouble(double value) => writeRawLong(BitConverter.DoubleToInt64Bits(value));

    public void writeVector3(Vector3 value)
    {
        writeFloat(value.x);
        writeFloat(value.y);
        writeFloat(value.z);
    }

    // ---- numbers of variable width: the first byte tells the width, its top bit the sign ----

    public void writeInt(int value)
    {
        uint sign = value < 0 ? 0x80u : 0;
        uint size = value < 0 ? (uint)-value : (uint)value;
        if (size <= 0x0FFFFFFF)
            writeSmall(sign, size);
        else
        {
            writeByte((int)(0x08 | sign));
            writeRawInt((int)size);
        }
    }

    public void writeLong(long value)
    {
        uint sign = value < 0 ? 0x80u : 0;
        ulong size = value < 0 ? (ulong)-value : (ulong)value;
        if (size <= 0x0FFFFFFF)
            writeSmall(sign, (uint)size);
        else if (size < int.MaxValue)
        {
            writeByte((int)(0x08 | sign));
            writeRawInt((int)size);
        }
        else
        {
            writeByte((int)(0x04 | sign));
            writeRawLong((long)size);
        }
    }

    private void writeSmall(uint sign, uint size)
    {
        if (size < 0x40)
            writeByte((int)(0x40 | sign | size));
        else if (size < 0x2000)
            writeRawShort((int)(0x2000 | sign << 8 | size));
        else
            writeRawInt((int)(0x10000000 | sign << 24 | size));
    }

    public void writeShort(int value)
    {
        uint sign = value < 0 ? 0x80u : 0;
        uint size = (uint)Math.Abs(value);
        if (size < 0x2000)
            writeSmall(sign, size);
        else
        {
            writeByte((int)(0x10 | sign));
            writeRawShort((int)size);
        }
    }

    public void writeUnsignedShort(int value)
    {
        if (value < 0x80)
            writeByte(0x80 | value);
        else if (value < 0x4000)
            writeRawShort(0x4000 | value);
        else
        {
            writeByte(0x20);
            writeRawShort(value);
        }
    }

    /// <summary>A length or count.</summary>
    public void writeLen(int value)
    {
        if (_writeLenLimit > 0 && value >= _writeLenLimit && TarloSetting.needBytesLenLimitError)
            Ctrl.throwError("writeLen,超过长度限制:" + value);
        if (value < 0)
            writeByte(0);
        else if (value < 0x80)
            writeByte(0x80 | value);
        else if (value < 0x4000)
            writeRawShort(0x4000 | value);
        else if (value < 0x20000000)
            writeRawInt(0x20000000 | value);
        else
        {
            writeByte(0x10);
            writeRawInt(value);
        }
    }

    /// <summary>How many bytes <see cref="writeLen"/> takes for a value.</summary>
    public static int getLenSize(int value)
    {
        if (value >= 0)
            return value < 0x80 ? 1 : value < 0x4000 ? 2 : value < 0x20000000 ? 4 : 5;
        Ctrl.throwError("长度不能小于0", value);
        return 1;
    }

    // ---- texts and bytes ----

    public void writeUTF(string text)
    {
        text = notNull(text);
        writeLen(Encoding.UTF8.GetByteCount(text));
        writeUTFBytes(text);
    }

    /// <summary>The text's bytes without their length.</summary>
    public void writeUTFBytes(string text)
    {
        text = notNull(text);
        if (take(Encoding.UTF8.GetByteCount(text)) is { Length: > 0 } bytes)
            Encoding.UTF8.GetBytes(text, bytes);
    }

    private static string notNull(string? text)
    {
        if (text == null)
            Ctrl.throwError("字符串不能为空");
        return text ?? "";
    }

    public void writeByteArr(byte[] bytes) => writeByteArr(bytes.AsSpan());

    public void writeByteArr(byte[] bytes, int off, int length)
    {
        if (length > 0)
            writeByteArr(bytes.AsSpan(off, length));
    }

    public void writeByteArr(ReadOnlySpan<byte> bytes)
    {
        if (take(bytes.Length) is { Length: > 0 } to)
            bytes.CopyTo(to);
    }

    /// <summary>Bytes of another stream.</summary>
    public void writeBytesStream(BytesWriteStream stream, int pos, int length)
    {
        if ((long)pos + length > stream._length)
            tailError();
        else
            writeByteArr(stream._buf, pos, length);
    }

    // ---- blocks ----

    /// <summary>Moves the bytes at the position up, which frees room in front of them.</summary>
    public void insertVoidBytes(int num, int length)
    {
        if (ensureCanWrite(num + length))
            Buffer.BlockCopy(_buf, _position, _buf, _position + num, length);
    }

    /// <summary>Puts the length of what was written since a position in front of it.</summary>
    public void insertLenToPos(int pos) => insertLenToPos(pos, _position - pos);

    public void insertLenToPos(int pos, int len)
    {
        int end = _position;
        int size = getLenSize(len);
        _position = pos;
        insertVoidBytes(size, end - pos);
        writeLen(len);
        _position = end + size;
    }

    public IntList getWriteStack() => _writeStack ??= new IntList();

    /// <summary>How many blocks are open.</summary>
    internal int depth => _writeStack == null ? 0 : _writeStack.size() / (_useBitBoolean ? 3 : 1);

    public void startWriteObj()
    {
        if (!_useBitBoolean)
        {
            getWriteStack().add(_position);
            return;
        }
        getWriteStack().add3(_booleanBufPos, _booleanBitIndex, _position);
        clearBooleanPos();
    }

    public void endWriteObj()
    {
        if (getWriteStack().isEmpty())
        {
            Ctrl.throwError("不该出现的");
            return;
        }
        int start = _writeStack!.pop();
        if (_useBitBoolean)
        {
            _booleanBitIndex = _writeStack.pop();
            _booleanBufPos = _writeStack.pop();
        }
        insertLenToPos(start);
    }

    // ---- records of any class, told by their data id ----

    public void writeDataFull(BaseData? data)
    {
        writeBoolean(data != null);
        if (data != null)
            writeDataFullNotNull(data);
    }

    public void writeDataFullNotNull(BaseData data)
    {
        startWriteObj();
        if (writeDataId(data))
            data.writeBytesFullWithoutLen(this);
        endWriteObj();
    }

    public void writeDataSimple(BaseData? data)
    {
        writeBoolean(data != null);
        if (data != null)
            writeDataSimpleNotNull(data);
    }

    public void writeDataSimpleNotNull(BaseData data)
    {
        if (writeDataId(data))
            data.writeBytesSimple(this);
    }

    private bool writeDataId(BaseData data)
    {
        int id = data.getDataID();
        if (id < 1)
            Ctrl.print("不该找不到dataID", id);
        writeShort(id < 1 ? -1 : id);
        return id >= 1;
    }

    public void throwError(string text) => Ctrl.throwError(text);
}
