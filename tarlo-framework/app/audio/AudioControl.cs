using Tarlo.Toolkit;

namespace TarloEngine;

/// <summary>Music, interface sounds and effects, with the player's volumes and switches.</summary>
public class AudioControl
{
    private const float _volumeScale = 1000;

    private float _soundVolume = 1;
    private float _musicVolume = 1;

    public void init()
    {
        LocalSaveControl save = MainC.save;
        if (save.hasInt(LocalSaveType.MusicVolume))
            _musicVolume = save.getInt(LocalSaveType.MusicVolume) / _volumeScale;
        if (save.hasInt(LocalSaveType.SoundVolume))
            _soundVolume = Stage.soundVolume = save.getInt(LocalSaveType.SoundVolume) / _volumeScale;
    }

    public float musicVolume
    {
        get => _musicVolume;
        set
        {
            _musicVolume = value;
            MainC.save.setInt(LocalSaveType.MusicVolume, (int)(value * _volumeScale));
        }
    }

    public float soundVolume
    {
        get => _soundVolume;
        set
        {
            _soundVolume = Stage.soundVolume = value;
            MainC.save.setInt(LocalSaveType.SoundVolume, (int)(value * _volumeScale));
        }
    }
}
