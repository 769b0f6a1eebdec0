using Tarlo.Host;

namespace Tarlo.Tests;

public sealed class AudioTests : GameTest
{
    private const string _first = "sound/music_main.mp3", _second = "sound/music_tower.mp3", _effect = "sound/ui_tap.mp3";

    private static AudioControl audio => MainC.audio;

    private static AudioSource music => TarloSetup.getRoot().find("musicObj")!.get<AudioSource>()!;

    private static AudioSource[] effects =>
        TarloSetup.getRoot().children.Where(child => child.name == "soundObj").Select(child => child.get<AudioSource>()!).Where(source => source.isPlaying).ToArray();

    [Fact]
    public void MusicLoopsAndChanges()
    {
        audio.playMusic(_first);
        _game.host.run(100);
        SoundClip clip = music.clip!;
        _game.host.run(clip.milliseconds + 1000);
        Assert.True(audio.isMusicPlaying());
        audio.playMusic(_first);
        Assert.Same(clip, music.clip);
        audio.playMusic(_second);
        _game.host.run(100);
        Assert.Equal((true, true), (music.clip!.name.EndsWith(_second, StringComparison.Ordinal), audio.isMusicPlaying()));
        audio.stopMusic(false);
        _game.host.run(1500);
        Assert.InRange(music.volume, 0.3f, 0.7f);
        _game.host.run(2000);
        Assert.False(audio.isMusicPlaying());
    }

    [Fact]
    public void MusicSwitchedOffIsRemembered()
    {
        audio.musicSwitch = false;
        audio.playMusic(_first);
        _game.host.run(100);
        Assert.False(audio.isMusicPlaying());
        audio.musicSwitch = true;
        _game.host.run(100);
        Assert.True(audio.isMusicPlaying());
    }

    [Fact]
    public void EffectsPlaySideBySideAtTheirVolume()
    {
        audio.soundVolume = 0.8f;
        LoadControl.loadOne(_effect, null);
        _game.host.run(200);
        audio.playSound(_effect, 0.5f);
        _game.host.frame(10);
        audio.playSound(_effect);
        _game.host.frame(1);
        Assert.Equal(0.4f, Assert.Single(effects).volume);
        _game.host.frame(10);
        audio.playSound(_effect);
        _game.host.frame(1);
        Assert.Equal(2, effects.Length);
        audio.soundSwitch = false;
        Assert.Empty(effects);
        audio.playSound(_effect);
        _game.host.run(100);
        Assert.Empty(effects);
        Assert.Empty(_game.errors);
    }
}
