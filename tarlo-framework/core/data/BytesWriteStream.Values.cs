using System.Buffers.Binary;
using System.Text;
using Tarlo.Host;

namespace TarloEngine;

// Numbers, texts and bytes.
public partial class BytesWriteStream
{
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
}
