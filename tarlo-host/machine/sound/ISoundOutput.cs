namespace Tarlo.Host;

/// <summary>What makes sounds audible. The sources keep the time themselves, so that all goes on alike without a device.</summary>
public interface ISoundOutput
{
    /// <summary>Starts a clip; null when it can't be heard.</summary>
    ISoundVoice? play(SoundClip clip, bool loop, float volume);
}

/// <summary>A clip that is being heard.</summary>
public interface ISoundVoice
{
    float volume { set; }
    void pause();
    void resume();
    /// <summary>Ends it and gives the device's part back.</summary>
    void stop();
}

/// <summary>No sound device: a normal state.</summary>
public sealed class SilentOutput : ISoundOutput
{
    public ISoundVoice? play(SoundClip clip, bool loop, float volume) => null;
}
