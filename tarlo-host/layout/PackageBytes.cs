using System.Text;

namespace Tarlo.Layout;

/// <summary>
/// A UI package as bytes: what the packer writes and the game reads at run time. Texts stand once, in a table;
/// each component is a block of its own that is read when it is first built.
/// </summary>
public static class PackageBytes
{
    private static readonly byte[] magic = { (byte)'V', (byte)'K', (byte)'U', 1 };
    private const int headLength = 8;

    /// <summary>Writes a package. <paramref name="resolve"/> turns an address as it stands in the XML into the final one.</summary>
    public static byte[] write(PackageLayout package, Func<string, string> resolve)
    {
        var texts = new TextTable();
        var body = new MemoryStream();
        var writer = new PackageWriter(body, texts, resolve);
        writer.writePackage(package);

        var file = new MemoryStream();
        file.Write(magic, 0, magic.Length);
        file.Write(new byte[4], 0, 4);
        texts.writeTo(file);
        body.WriteTo(file);
        byte[] bytes = file.ToArray();
        BitConverter.GetBytes(checksum(bytes)).CopyTo(bytes, 4);
        return bytes;
    }

    /// <summary>Reads a package; throws an <see cref="InvalidDataException"/> when the bytes aren't one, or were damaged.</summary>
    public static PackageLayout read(byte[] bytes)
    {
        if (bytes.Length < headLength || !magic.SequenceEqual(bytes.Take(4)))
            throw new InvalidDataException("these bytes are no UI package");
        if (BitConverter.ToUInt32(bytes, 4) != checksum(bytes))
            throw new InvalidDataException("the UI package is damaged");
        var reader = new PackageReader(bytes, headLength);
        return reader.readPackage();
    }

    private static uint checksum(byte[] bytes)
    {
        uint sum = 2166136261;
        for (int i = headLength; i < bytes.Length; i++)
            sum = (sum ^ bytes[i]) * 16777619;
        return sum;
    }
}

/// <summary>The texts of a package, each once, in the order of their first use.</summary>
internal sealed class TextTable
{
    private readonly Dictionary<string, int> _indexes = new();
    private readonly List<string> _texts = new();

    public int indexOf(string text)
    {
        if (!_indexes.TryGetValue(text, out int index))
        {
            _indexes.Add(text, index = _texts.Count);
            _texts.Add(text);
        }
        return index;
    }

    public void writeTo(Stream stream)
    {
        using var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        writer.Write(_texts.Count);
        foreach (string text in _texts)
        {
            byte[] bytes = Encoding.UTF8.GetBytes(text);
            writer.Write(bytes.Length);
            writer.Write(bytes);
        }
    }
}
