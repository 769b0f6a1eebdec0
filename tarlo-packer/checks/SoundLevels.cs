using System.IO.Enumeration;
using NVorbis;

namespace Tarlo.Packer.Checks;

/// <summary>Sounds that are longer, shorter, louder or softer than their kind.</summary>
public sealed class SoundLevels : IContentCheck
{
    /// <summary>What holds for the sounds with such names; the first that fits counts. Seconds, and decibels below full scale.</summary>
    private static readonly (string names, double shortest, double longest, double peak, double? level)[] _kinds =
    [
        ("music_win", 5, 10, -7, -24), ("music_lose", 5, 10, -7, -24), ("music_*", 40, 90, -7, -24),
        ("ui_tap", 0.04, 0.081, -9, null), ("ui_tab", 0.04, 0.081, -9, null), ("ui_back", 0.04, 0.081, -9, null),
        ("ui_refuse", 0.1, 0.3, -9, null), ("ui_promote_*", 2, 4.01, -3, null), ("ui_*", 0.3, 1.5, -3, null),
        ("hit_*", 0.2, 0.5, -3, null), ("cure_*", 0.2, 0.6, -3, null), ("skill_*_fast", 0.4, 0.7, -6, null), ("skill_*", 0.6, 1, -6, null), ("*", 0.2, 2.01, -3, null),
    ];

    public void run(ContentTree content, List<Problem> problems)
    {
        foreach (var (path, seconds, peak, level) in content.files("sound", "*.ogg").AsParallel().AsOrdered().Select(measure))
        {
            string name = Path.GetFileNameWithoutExtension(path);
            var kind = _kinds.First(kind => FileSystemName.MatchesSimpleExpression(kind.names, name));
            // A piece of music may peak lower: its level counts.
            if (seconds < kind.shortest || seconds > kind.longest || peak > kind.peak + 0.5 || kind.level == null && peak < kind.peak - 0.5 || Math.Abs(level - (kind.level ?? level)) > 1)
                problems.Add(new Problem(content.nameOf(path), 1, FormattableString.Invariant(
                    $"lasts {seconds:0.00} s and peaks at {peak:0.0} dB with a level of {level:0.0} dB; sounds of its kind last {kind.shortest} to {kind.longest} s and peak at {kind.peak} dB{(kind.level is { } wanted ? $" with a level of {wanted} dB" : "")}"), isWarning: true));
        }
    }

    private static (string path, double seconds, double peak, double level) measure(string path)
    {
        using var reader = new VorbisReader(path);
        var samples = new float[reader.SampleRate * reader.Channels];
        double peak = 0, power = 0;
        long count = 0;
        for (int read; (read = reader.ReadSamples(samples, 0, samples.Length)) > 0; count += read)
            foreach (float sample in samples.AsSpan(0, read))
            {
                peak = Math.Max(peak, Math.Abs(sample));
                power += sample * sample;
            }
        return (path, (double)count / reader.Channels / reader.SampleRate, decibels(peak), decibels(Math.Sqrt(power / Math.Max(1, count))));
    }

    private static double decibels(double amplitude) => 20 * Math.Log10(Math.Max(amplitude, 1e-6));
}
