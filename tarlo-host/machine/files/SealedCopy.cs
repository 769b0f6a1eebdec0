using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Tarlo.Host;

/// <summary>
/// The last good bytes of another file, under the name of that one and ".copy": a head with their length and sum, then the
/// bytes. So it always tells whether it is whole.
/// </summary>
public sealed class SealedCopy(string original)
{
    private const uint _signature = 0x31434B56;
    private const int _sumLength = SHA256.HashSizeInBytes, _length = 4, _behind = 8, _sum = 12, _before = _sum + _sumLength, _headLength = _before + _sumLength;

    private readonly byte[] _head = new byte[_headLength];

    public string path { get; } = original + ".copy";

    /// <summary>The sum of the bytes.</summary>
    public ReadOnlySpan<byte> sum => _head.AsSpan(_sum, _sumLength);

    /// <summary>The sum of what the original held when this was written.</summary>
    public ReadOnlySpan<byte> sumBefore => _head.AsSpan(_before, _sumLength);

    /// <summary>The original couldn't be written any more, and holds what it held before.</summary>
    public bool isAlone => _head[_behind] != 0;

    public KeptState read(out byte[] bytes, out string error)
    {
        KeptState state = WholeFile.read(path, isWhole, out byte[] file, out error);
        bytes = [];
        if (state != KeptState.Whole)
            return state;
        file.AsSpan(0, _headLength).CopyTo(_head);
        bytes = file[_headLength..];
        return state;
    }

    /// <summary>Without the head: under the original's name it is the original again.</summary>
    public void putAside()
    {
        if (WholeFile.putAside(path) is { Length: > 0 } aside && WholeFile.read(aside, isWhole, out byte[] file, out _) == KeptState.Whole)
            WholeFile.write(aside, file.AsSpan(_headLength), out _);
    }

    private static bool isWhole(byte[] file) => file.Length >= _headLength
        && BinaryPrimitives.ReadUInt32LittleEndian(file) == _signature
        && BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(_length)) == file.Length - _headLength
        && SHA256.HashData(file.AsSpan(_headLength)).AsSpan().SequenceEqual(file.AsSpan(_sum, _sumLength));

    public FileState write(ReadOnlySpan<byte> bytes, ReadOnlySpan<byte> sumBefore, bool isAlone, out string error)
    {
        BinaryPrimitives.WriteUInt32LittleEndian(_head, _signature);
        BinaryPrimitives.WriteInt32LittleEndian(_head.AsSpan(_length), bytes.Length);
        _head[_behind] = isAlone ? (byte)1 : (byte)0;
        sumBefore.CopyTo(_head.AsSpan(_before));
        SHA256.HashData(bytes, _head.AsSpan(_sum, _sumLength));
        return WholeFile.write(path, _head, bytes, out error);
    }
}
