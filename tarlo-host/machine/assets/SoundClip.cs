using System.Buffers.Binary;

namespace Tarlo.Host;

/// <summary>A sound as it was packed (Ogg Vorbis).</summary>
public sealed class SoundClip : Asset
{
    /// <summary>The sound's file.</summary>
    public byte[] bytes { get; private set; }

    /// <summary>What the sound device made of it, and disposes of with it.</summary>
    public IDisposable? handle { get; set; }

    public int sampleRate { get; }
    public int channels { get; }
    public long samples { get; }

    public int milliseconds => (int)(samples * 1000 / sampleRate);

    /// <exception cref="InvalidDataException">The bytes aren't Ogg Vorbis.</exception>
    public SoundClip(string name, byte[] ogg) : base(name)
    {
        // The first page holds the format, the last one the number of samples.
        int header = ogg.AsSpan().IndexOf("\u0001vorbis"u8);
        int last = ogg.AsSpan().LastIndexOf("OggS"u8);
        if (!ogg.AsSpan().StartsWith("OggS"u8) || header < 0 || header + 16 > ogg.Length || last + 14 > ogg.Length)
            throw new InvalidDataException($"\"{name}\" is no Ogg Vorbis sound");
        bytes = ogg;
        channels = ogg[header + 11];
        sampleRate = BinaryPrimitives.ReadInt32LittleEndian(ogg.AsSpan(header + 12));
        samples = BinaryPrimitives.ReadInt64LittleEndian(ogg.AsSpan(last + 6));
        if (sampleRate <= 0 || samples < 0)
            throw new InvalidDataException($"\"{name}\" has a broken header");
    }

    protected override void onRelease()
    {
        handle?.Dispose();
        handle = null;
        bytes = [];
    }
}
