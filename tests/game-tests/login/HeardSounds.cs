using Tarlo.Host;

namespace Tarlo.Tests;

/// <summary>Notes what is played.</summary>
public sealed class HeardSounds : ISoundOutput
{
    private readonly List<string> _names = [];

    public ISoundVoice? play(SoundClip clip, bool loop, float volume)
    {
        _names.Add(Path.GetFileNameWithoutExtension(clip.name));
        return null;
    }

    /// <summary>What has been played since the last time.</summary>
    public string[] take()
    {
        string[] taken = [.. _names];
        _names.Clear();
        return taken;
    }
}
