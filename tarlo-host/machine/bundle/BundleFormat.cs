using System.Text;

namespace Tarlo.Host;

/// <summary>
/// The container of a bundle: "VKB1", the length of the directory, the directory (for each asset its name, kind and
/// length), then the assets' bytes in the same order. Writer and reader lie together here.
/// </summary>
public static class BundleFormat
{
    private const uint _signature = 0x31424B56;
    private const int _headLength = 8;

    /// <summary>Writes a container. Names are stored in lower case and in their order, so the same assets give the same bytes.</summary>
    public static byte[] write(IEnumerable<(string name, AssetKind kind, byte[] bytes)> assets)
    {
        var sorted = assets.Select(asset => (name: asset.name.ToLowerInvariant(), asset.kind, asset.bytes))
            .OrderBy(asset => asset.name, StringComparer.Ordinal).ToList();
        for (int i = 1; i < sorted.Count; i++)
            if (sorted[i].name == sorted[i - 1].name)
                throw new ArgumentException($"two assets are called \"{sorted[i].name}\"");

        using var directory = new MemoryStream();
        using (var writer = new BinaryWriter(directory, Encoding.UTF8, true))
        {
            writer.Write(sorted.Count);
            foreach (var (name, kind, bytes) in sorted)
            {
                writer.Write(name);
                writer.Write((byte)kind);
                writer.Write(bytes.Length);
            }
        }
        using var file = new MemoryStream();
        using (var writer = new BinaryWriter(file, Encoding.UTF8, true))
        {
            writer.Write(_signature);
            writer.Write((int)directory.Length);
            writer.Write(directory.GetBuffer(), 0, (int)directory.Length);
            foreach (var asset in sorted)
                writer.Write(asset.bytes);
        }
        return file.ToArray();
    }

    /// <summary>What lies in a container that begins at an offset of these bytes.</summary>
    /// <exception cref="InvalidDataException">There is no whole container.</exception>
    public static List<BundleEntry> list(byte[] bytes, long start) => readDirectory(new MemorySource(bytes), start);

    /// <summary>Reads the directory of a container that begins at an offset of a source.</summary>
    /// <exception cref="InvalidDataException">There is no whole container.</exception>
    internal static List<BundleEntry> readDirectory(IBundleSource source, long start)
    {
        try
        {
            byte[] head = source.read(start, _headLength);
            if (BitConverter.ToUInt32(head) != _signature)
                throw new InvalidDataException("no bundle");
            int length = BitConverter.ToInt32(head, 4);
            if (length < 4 || length > source.length - start - _headLength)
                throw new InvalidDataException("a cut bundle");
            using var reader = new BinaryReader(new MemoryStream(source.read(start + _headLength, length)), Encoding.UTF8);
            var entries = new List<BundleEntry>();
            long offset = start + _headLength + length;
            for (int left = reader.ReadInt32(); left > 0; left--)
            {
                var entry = new BundleEntry(reader.ReadString(), (AssetKind)reader.ReadByte(), offset, reader.ReadInt32());
                offset += entry.length;
                if (entry.length < 0 || offset > source.length)
                    throw new InvalidDataException("a cut bundle");
                entries.Add(entry);
            }
            return entries;
        }
        catch (EndOfStreamException e)
        {
            throw new InvalidDataException("a cut bundle", e);
        }
    }
}
