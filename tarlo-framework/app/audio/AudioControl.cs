/*
 * Plays music and interface sounds through one source each, and effects through pooled sources. A
 * request for music or an interface sound goes to its load tool, whose callback sets the clip and
 * plays it; an effect gets a source once it is loaded, and onTick returns that source after it
 * falls silent. The fields _curMusic, _nextMusic and _lastMusic carry the music's state between
 * requests, loads and fades. Call init before anything else here: it creates the two fixed sources
 * and reads the saved settings.
 */
using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloEngine;

/// <summary>One music, one interface sound, and any number of effects, with the player's volumes and switches.</summary>
public class AudioControl
{
    /// <summary>
    /// Volumes are saved as whole numbers: 0.5 is stored as 500 and read back as 500 / 1000.
    /// </summary>
    private const float _volumeScale = 1000;
    private const int _fadeTime = 3000;
    private const int _tickTime = 100;

    /// <summary>The same effect again within this time is the same sound.</summary>
    private const int _sameSoundTime = 15;

    private readonly LoadTool _musicLoadTool;
    private readonly LoadTool _uiSoundLoadTool;
    private readonly ObjectPool<AudioSource> _soundSourcePool = new(() => createSource("soundObj"));
    private readonly SList<AudioSource> _soundList = new();
    /// <summary>
    /// When each effect was last started, by its id.
    /// </summary>
    private readonly IntLongMap _recordPlayingSoundDict = new();
    private AudioSource _music = null!;
    private AudioSource _uiSound = null!;
    private float _soundVolume = 1;
    private float _musicVolume = 1;
    /// <summary>How much of the music's volume a fade has left.</summary>
    private float _musicTweenRatio = 1;
    private bool _soundSwitch = true;
    private bool _musicSwitch = true;
    /// <summary>
    /// Remembered apart from the source, because a clip may finish loading while the music is
    /// paused.
    /// </summary>
    private bool _pauseMusic;
    private bool _pauseUISound;
    private int _tickIndex = -1;
    /// <summary>
    /// The track asked for, set before it has loaded; −1 after a stop.
    /// </summary>
    private int _curMusic = -1;
    /// <summary>
    /// The track that waits for the present one to be stopped; 0 for none.
    /// </summary>
    private int _nextMusic;
    /// <summary>
    /// Outlives a stop, and is noted even while the music is switched off, so that playLastMusic
    /// can bring it back.
    /// </summary>
    private int _lastMusic = -1;
    private int _musicVolumeTween = -1;

    public AudioControl()
    {
        _musicLoadTool = new LoadTool(onLoadMusic);
        _uiSoundLoadTool = new LoadTool(onLoadUISound);
    }

    public void init()
    {
        _music = createSource("musicObj");
        _uiSound = createSource("uiSoundObj");
        _tickIndex = TimeDriver.instance.setInterval(onTick, _tickTime);
        FGUIResLoader.soundPlayer = playSound;

        LocalSaveControl save = MainC.save;
        // A setting that was never saved keeps its default. The fields are set directly, since the
        // properties would write to the save again.
        if (save.hasInt(LocalSaveType.MusicVolume))
            _musicVolume = save.getInt(LocalSaveType.MusicVolume) / _volumeScale;
        if (save.hasInt(LocalSaveType.SoundVolume))
            _soundVolume = save.getInt(LocalSaveType.SoundVolume) / _volumeScale;
        if (save.hasBool(LocalSaveType.MusicSwitch))
            _musicSwitch = save.getBool(LocalSaveType.MusicSwitch);
        if (save.hasBool(LocalSaveType.SoundSwitch))
            _soundSwitch = save.getBool(LocalSaveType.SoundSwitch);
        _music.volume = _musicVolume;
        _uiSound.volume = _soundVolume;
        tellToolkit();
    }

    public void dispose()
    {
        _music.owner.destroy();
        _uiSound.owner.destroy();
        TimeDriver.instance.clearInterval(_tickIndex);
    }

    private static AudioSource createSource(string name)
    {
        var holder = new SceneObject(name);
        holder.setParent(TarloSetup.getRoot());
        return holder.add<AudioSource>();
    }

    // Buttons and transitions play their sounds themselves.
    private void tellToolkit() => Stage.soundVolume = _soundSwitch ? _soundVolume : 0;

    // ---- settings ----

    public float musicVolume
    {
        get => _musicVolume;
        set
        {
            _musicVolume = value;
            applyMusicVolume();
            MainC.save.setInt(LocalSaveType.MusicVolume, (int)(value * _volumeScale));
        }
    }

    public float soundVolume
    {
        get => _soundVolume;
        set
        {
            _soundVolume = value;
            _uiSound.volume = value;
            _soundList.forEach(source => source.volume = value);
            tellToolkit();
            MainC.save.setInt(LocalSaveType.SoundVolume, (int)(value * _volumeScale));
        }
    }

    public bool musicSwitch
    {
        get => _musicSwitch;
        set
        {
            _musicSwitch = value;
            // Starts the track asked for last, even one asked for while the switch was off, and
            // always looping.
            if (value)
                playLastMusic(true, true);
            else
                _music.stop();
            MainC.save.setBool(LocalSaveType.MusicSwitch, value);
        }
    }

    public bool soundSwitch
    {
        get => _soundSwitch;
        set
        {
            _soundSwitch = value;
            if (!value)
            {
                _uiSound.stop();
                _soundList.forEach(source => source.stop());
            }
            tellToolkit();
            MainC.save.setBool(LocalSaveType.SoundSwitch, value);
        }
    }

    /// <summary>
    /// The player's volume and the fade stay apart, so either can change alone: 0.8 with half the
    /// fade left gives 0.4.
    /// </summary>
    private void applyMusicVolume() => _music.volume = _musicVolume * _musicTweenRatio;

    // ---- music ----

    public void playMusic(string name, bool force = false, bool loop = true) => playMusic(LoadControl.getResourceIDByName(name), force, loop);

    /// <summary>Changes the music. A track that plays already goes on, unless forced to begin anew.</summary>
    public void playMusic(int id, bool force = false, bool loop = true)
    {
        // Set before the early returns: asking again for the running track can change its looping
        // without restarting it.
        _music.loop = loop;
        if (id < 1)
            return;
        _lastMusic = id;
        if (!_musicSwitch || !force && _music.isPlaying && id == _curMusic)
            return;
        // Emptied first, because stopMusic would otherwise start the waiting track in the middle
        // of this change.
        _nextMusic = 0;
        stopMusic(true);
        _curMusic = id;
        // Only after stopMusic, which ends a running fade; a finished fade leaves the ratio at 0,
        // and the new track would be silent.
        _musicTweenRatio = 1;
        applyMusicVolume();
        _musicLoadTool.loadOne(id);
    }

    /// <summary>
    /// Plays only what is still wanted: stopMusic sets _curMusic to −1, so a track that finishes
    /// loading after it doesn't start.
    /// </summary>
    private void onLoadMusic()
    {
        // The switch may have been turned off meanwhile.
        if (_curMusic != _musicLoadTool.getResourceID() || !_musicSwitch)
            return;
        _music.clip = LoadControl.getResource(_curMusic) as SoundClip;
        _music.play();
        if (_pauseMusic)
            _music.pause();
    }

    public void playLastMusic(bool force, bool loop)
    {
        if (_lastMusic != -1)
            playMusic(_lastMusic, force, loop);
    }

    /// <summary>Plays a track after the one that plays now.</summary>
    public void playNextMusic(int id)
    {
        // The id waits until toStopMusic takes it. A later call replaces it, and a playMusic that
        // really changes the track discards it.
        if (isMusicPlaying())
            _nextMusic = id;
        else
            playMusic(id);
    }

    /// <summary>Ends the music, at once or fading out, and goes on with the next track that waits.</summary>
    public void stopMusic(bool immediate)
    {
        // A fade left running would go on lowering the volume, and its end would stop whatever
        // track plays by then.
        if (_musicVolumeTween != -1)
            Tween.normal.kill(_musicVolumeTween);
        _musicVolumeTween = -1;
        if (immediate)
        {
            toStopMusic();
            return;
        }
        // Begins at what an interrupted fade left: from 0.4 it goes to 0, again over the whole
        // _fadeTime.
        _musicVolumeTween = Tween.normal.create(_musicTweenRatio, 0, _fadeTime, value =>
        {
            _musicTweenRatio = value;
            applyMusicVolume();
        }, () =>
        {
            // Forgotten before toStopMusic, which may lead through playMusic back into stopMusic;
            // that would try to kill this finished tween.
            _musicVolumeTween = -1;
            toStopMusic();
        }, EaseType.Linear);
    }

    private void toStopMusic()
    {
        _curMusic = -1;
        _music.stop();
        if (_nextMusic == 0)
            return;
        // Taken out before the call, because playMusic returns early while the switch is off and
        // would leave the id waiting.
        int next = _nextMusic;
        _nextMusic = 0;
        playMusic(next);
    }

    public bool isMusicPlaying() => _music.isPlaying;

    public void pauseMusic(bool paused) => pause(_music, _pauseMusic = paused);

    public void pauseUISound(bool paused) => pause(_uiSound, _pauseUISound = paused);

    private static void pause(AudioSource source, bool paused)
    {
        if (paused)
            source.pause();
        else
            source.resume();
    }

    // ---- sounds ----

    public void playUISound(string name) => playUISound(LoadControl.getResourceIDByName(name));

    public void playUISound(int id)
    {
        if (id > 0 && _soundSwitch)
            _uiSoundLoadTool.loadOne(id);
    }

    /// <summary>
    /// With a single source, a new interface sound takes the place of the last. While paused, the
    /// clip is set but not started.
    /// </summary>
    private void onLoadUISound()
    {
        _uiSound.clip = LoadControl.getResource(_uiSoundLoadTool.getResourceID()) as SoundClip;
        if (!_pauseUISound)
            _uiSound.play();
    }

    public void playSound(string name, float ratio = 1) => playSound(LoadControl.getResourceIDByName(name), ratio);

    /// <summary>Plays an effect beside all others, at a share of the sound volume. It stays loaded for the next time.</summary>
    public void playSound(int id, float ratio = 1)
    {
        if (id <= 0 || !_soundSwitch)
            return;
        long now = Ctrl.getTimer();
        // With 15, an effect started at 1000 is dropped at 1015 and plays at 1016. A dropped
        // request doesn't renew the time, and the time counts from the request, not from the end
        // of loading.
        if (_recordPlayingSoundDict.contains(id) && now - _recordPlayingSoundDict.get(id) <= _sameSoundTime)
            return;
        _recordPlayingSoundDict.put(id, now);
        LoadControl.loadOne(id, () =>
        {
            AudioSource source = _soundSourcePool.getOne();
            // onTick switches a source's holder off before pooling it, so it must be switched on
            // before it plays again.
            source.owner.active = true;
            source.volume = _soundVolume * ratio;
            source.clip = LoadControl.getResource(id) as SoundClip;
            source.play();
            // From here on the volume setting, the sound switch and onTick reach this source.
            _soundList.add(source);
        });
    }

    private void onTick(int delay)
    {
        // Runs backwards, so that removing an entry doesn't disturb the indexes still to come.
        // Effects silenced by the sound switch are collected here too.
        for (int i = _soundList.size() - 1; i >= 0; i--)
        {
            AudioSource source = _soundList.get(i);
            if (source.isPlaying)
                continue;
            _soundList.remove(i);
            source.owner.active = false;
            _soundSourcePool.back(source);
        }
    }
}
