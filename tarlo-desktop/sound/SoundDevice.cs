using Microsoft.Xna.Framework.Audio;
using NVorbis;
using Tarlo.Host;

namespace Tarlo.Desktop;

/// <summary>Plays clips on the sound device. Short ones are decoded whole, long ones piece by piece; both loop without a gap.</summary>
internal sealed class SoundDevice : ISoundOutput
{
    private const int streamedFrom = 10_000;

    private readonly HashSet<StreamedVoice> _streams = [];
    private readonly HashSet<SoundClip> _broken = [];

    /// <summary>No sound device is a normal state, not an error.</summary>
    public static ISoundOutput open()
    {
        try
        {
            using var probe = new DynamicSoundEffectInstance(44100, AudioChannels.Mono);
            return new SoundDevice();
        }
        catch (NoAudioHardwareException)
        {
            return new SilentOutput();
        }
    }

    public ISoundVoice? play(SoundClip clip, bool loop, float volume)
    {
        if (clip.released || _broken.Contains(clip))
            return null;
        try
        {
            if (clip.milliseconds > streamedFrom)
            {
                var stream = new StreamedVoice(clip, loop, volume);
                _streams.Add(stream);
                return stream;
            }
            if (clip.handle is not SoundEffect effect)
                clip.handle = effect = decode(clip);
            return new ShortVoice(effect, loop, volume);
        }
        catch (Exception e) when (e is InvalidDataException or ArgumentException or InstancePlayLimitException)
        {
            if (e is not InstancePlayLimitException && _broken.Add(clip))
                Machine.current.console.error($"the sound \"{clip.name}\" can't be played: {e.Message}");
            return null;
        }
    }

    /// <summary>Once a frame: keeps the long sounds supplied.</summary>
    public void step()
    {
        foreach (StreamedVoice stream in _streams)
            stream.fill();
        _streams.RemoveWhere(stream => stream.hasEnded);
    }

    private static SoundEffect decode(SoundClip clip)
    {
        using var reader = new VorbisReader(new MemoryStream(clip.bytes));
        var samples = new float[(int)reader.TotalSamples * reader.Channels];
        int count = 0, read;
        while (count < samples.Length && (read = reader.ReadSamples(samples, count, samples.Length - count)) > 0)
            count += read;
        return new SoundEffect(toPcm(samples.AsSpan(0, count)), reader.SampleRate, (AudioChannels)reader.Channels);
    }

    private static byte[] toPcm(ReadOnlySpan<float> samples) => toPcm(samples, new byte[samples.Length * 2]);

    private static byte[] toPcm(ReadOnlySpan<float> samples, byte[] pcm)
    {
        for (int i = 0; i < samples.Length; i++)
        {
            short value = (short)(Math.Clamp(samples[i], -1, 1) * short.MaxValue);
            pcm[i * 2] = (byte)value;
            pcm[i * 2 + 1] = (byte)(value >> 8);
        }
        return pcm;
    }

    private sealed class ShortVoice : ISoundVoice
    {
        private readonly SoundEffectInstance _instance;

        public ShortVoice(SoundEffect effect, bool loop, float volume)
        {
            _instance = effect.CreateInstance();
            _instance.IsLooped = loop;
            _instance.Volume = volume;
            _instance.Play();
        }

        public float volume { set { if (!_instance.IsDisposed) _instance.Volume = value; } }

        public void pause() => _instance.Pause();

        public void resume() => _instance.Resume();

        public void stop() => _instance.Dispose();
    }

    private sealed class StreamedVoice : ISoundVoice
    {
        private const int buffers = 4;

        private readonly VorbisReader _reader;
        private readonly DynamicSoundEffectInstance _instance;
        private readonly float[] _samples;
        /// <summary>The device copies what it is given, so one array serves the whole piece.</summary>
        private readonly byte[] _pcm;
        private readonly bool _loops;
        private bool _isRead;

        public StreamedVoice(SoundClip clip, bool loop, float volume)
        {
            _loops = loop;
            _reader = new VorbisReader(new MemoryStream(clip.bytes));
            _samples = new float[_reader.SampleRate / 5 * _reader.Channels];
            _pcm = new byte[_samples.Length * 2];
            _instance = new DynamicSoundEffectInstance(_reader.SampleRate, (AudioChannels)_reader.Channels) { Volume = volume };
            fill();
            _instance.Play();
        }

        public bool hasEnded => _instance.IsDisposed || _isRead && _instance.PendingBufferCount == 0;

        public float volume { set { if (!_instance.IsDisposed) _instance.Volume = value; } }

        public void fill()
        {
            while (!_instance.IsDisposed && !_isRead && _instance.PendingBufferCount < buffers)
            {
                int count = 0;
                while (count < _samples.Length)
                {
                    int read = _reader.ReadSamples(_samples, count, _samples.Length - count);
                    count += read;
                    if (read > 0)
                        continue;
                    if (!_loops)
                    {
                        _isRead = true;
                        break;
                    }
                    // The first sample follows the last within the same buffer.
                    _reader.SeekTo(0L);
                }
                if (count > 0)
                    _instance.SubmitBuffer(toPcm(_samples.AsSpan(0, count), _pcm), 0, count * 2);
            }
        }

        public void pause() => _instance.Pause();

        public void resume() => _instance.Resume();

        public void stop()
        {
            _instance.Dispose();
            _reader.Dispose();
        }
    }
}
