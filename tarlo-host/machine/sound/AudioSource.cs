namespace Tarlo.Host;

/// <summary>Plays one clip at a time. Without a sound device it "plays" just as long.</summary>
public sealed class AudioSource : SceneComponent
{
    private ISoundVoice? _voice;
    private float _volume = 1;
    private bool _playing, _playingLoop, _paused;
    private long _end, _left;

    public SoundClip? clip { get; set; }

    /// <summary>Starts again without a gap; takes effect at the next play.</summary>
    public bool loop { get; set; }

    /// <summary>0 to 1.</summary>
    public float volume
    {
        get => _volume;
        set
        {
            _volume = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (_voice != null)
                _voice.volume = _volume;
        }
    }

    /// <summary>True while a clip sounds; a paused one doesn't.</summary>
    public bool isPlaying => _playing && !_paused && !hasEnded;

    private static long now => Machine.current.clock.milliseconds;

    private bool hasEnded => !_playingLoop && now >= _end;

    /// <summary>Plays the clip from its beginning.</summary>
    public void play()
    {
        stop();
        if (clip == null || clip.released || !owner.isActiveInScene)
            return;
        _playing = true;
        _playingLoop = loop;
        _end = now + clip.milliseconds;
        _voice = Machine.current.sound.play(clip, loop, _volume);
    }

    public void pause()
    {
        if (!isPlaying)
            return;
        _paused = true;
        _left = _end - now;
        _voice?.pause();
    }

    public void resume()
    {
        if (!_paused)
            return;
        _paused = false;
        _end = now + _left;
        _voice?.resume();
    }

    public void stop()
    {
        _playing = _paused = _playingLoop = false;
        _voice?.stop();
        _voice = null;
    }

    protected internal override void update()
    {
        if (_playing && !_paused && hasEnded)
            stop();
    }

    protected internal override void onActive(bool active)
    {
        if (!active)
            stop();
    }

    protected internal override void onDestroy() => stop();

    protected internal override SceneComponent copy() => new AudioSource { clip = clip, loop = loop, _volume = _volume };
}
