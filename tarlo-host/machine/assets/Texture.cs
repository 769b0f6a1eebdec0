using System.Buffers.Binary;

namespace Tarlo.Host;

/// <summary>A picture as it was packed. Whoever draws it decodes it and keeps what it made in <see cref="handle"/>.</summary>
public sealed class Texture : Asset
{
    private static ReadOnlySpan<byte> _pngSignature => [0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A];

    public int width { get; }
    public int height { get; }

    /// <summary>The picture's PNG file.</summary>
    public byte[] bytes { get; private set; }

    /// <summary>What the window made of it, and disposes of with it.</summary>
    public IDisposable? handle { get; set; }

    /// <exception cref="InvalidDataException">The bytes aren't a PNG file.</exception>
    public Texture(string name, byte[] png) : base(name)
    {
        if (png.Length < 24 || !png.AsSpan(0, 8).SequenceEqual(_pngSignature) || !png.AsSpan(12, 4).SequenceEqual("IHDR"u8))
            throw new InvalidDataException($"\"{name}\" is no PNG picture");
        bytes = png;
        width = BinaryPrimitives.ReadInt32BigEndian(png.AsSpan(16));
        height = BinaryPrimitives.ReadInt32BigEndian(png.AsSpan(20));
        if (width <= 0 || height <= 0)
            throw new InvalidDataException($"\"{name}\" has no size");
    }

    protected override void onRelease()
    {
        handle?.Dispose();
        handle = null;
        bytes = [];
    }
}
