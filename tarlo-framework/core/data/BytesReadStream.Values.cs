using System.Buffers.Binary;
using System.Text;
using Tarlo.Host;

namespace TarloEngine;

// Numbers, texts and bytes.
public partial class BytesReadStream
{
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
}
