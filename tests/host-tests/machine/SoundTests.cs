using Tarlo.Host;

namespace Tarlo.Tests;

public class SoundTests
{
    [Fact]
    public void without_a_device_a_clip_lasts_as_long_as_it_would_sound()
    {
        using var host = new HeadlessMachine();
        var source = new SceneObject("sound").add<AudioSource>();
        source.clip = makeClip(milliseconds: 100);
        source.play();
        host.frame(60);
        Assert.True(source.isPlaying);
        source.pause();
        host.frame(500);
        source.resume();
        host.frame(30);
        Assert.True(source.isPlaying);
        host.frame(30);
        Assert.False(source.isPlaying);
        source.loop = true;
        source.play();
        host.frame(500);
        Assert.True(source.isPlaying);
        source.owner.active = false;
        Assert.False(source.isPlaying);
    }

    private static SoundClip makeClip(int milliseconds)
    {
        byte[] ogg = new byte[80];
        "OggS"u8.CopyTo(ogg);
        "\u0001vorbis"u8.CopyTo(ogg.AsSpan(28));
        ogg[39] = 1;
        BitConverter.TryWriteBytes(ogg.AsSpan(40), 1000);
        "OggS"u8.CopyTo(ogg.AsSpan(60));
        BitConverter.TryWriteBytes(ogg.AsSpan(66), (long)milliseconds);
        return new SoundClip("clip", ogg);
    }
}
