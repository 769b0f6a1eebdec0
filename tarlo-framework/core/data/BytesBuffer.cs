namespace TarloEngine;

/// <summary>Collects bytes that arrive piece by piece, to be read together.</summary>
public class BytesBuffer
{
    private byte[] _buf = BytesUtils.EmptyByteArr;
    private int _length;

    public void grow(int len)
    {
        if (len > _buf.Length)
            Array.Resize(ref _buf, BytesUtils.getCapacitySize(len));
    }

    /// <summary>Appends the bytes from one index up to, not including, another.</summary>
    public void append(byte[] bytes, int off, int end)
    {
        int count = end - off;
        grow(_length + count);
        Buffer.BlockCopy(bytes, off, _buf, _length, count);
        _length += count;
    }

    public BytesReadStream createReadStream() => new(_buf, 0, _length);
}
