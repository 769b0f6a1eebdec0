using System.Diagnostics;
using System.Runtime;
using System.Runtime.InteropServices;

namespace Tarlo.Benchmarks;

/// <summary>
/// The longest frame that followed each thing which was opened, in the processor time of the window's own thread: other programs
/// and the driver's threads don't count. The first time is told apart from all later ones, and so is its share of compiling, which
/// what is published has behind it.
/// </summary>
internal sealed class OwnTimes
{
    private const int _threadTime = 3, _shown = 25;

    private sealed class Opening
    {
        public int times;
        public double first, compiling, later;
    }

    private readonly Dictionary<string, Opening> _openings = [];
    private Opening? _present;
    private double _last;
    private TimeSpan _lastCompiling;

    /// <summary>What comes from now on is due to this.</summary>
    public void begin(string what)
    {
        if (!_openings.TryGetValue(what, out _present))
            _openings.Add(what, _present = new Opening());
        _present.times++;
    }

    /// <summary>To be called once in each frame.</summary>
    public void add()
    {
        double now = milliseconds, frame = now - _last;
        TimeSpan compiling = JitInfo.GetCompilationTime(currentThread: true);
        if (_present is { times: 1 } && frame > _present.first)
            (_present.first, _present.compiling) = (frame, (compiling - _lastCompiling).TotalMilliseconds);
        else if (_present is { times: > 1 })
            _present.later = Math.Max(_present.later, frame);
        (_last, _lastCompiling) = (now, compiling);
    }

    public void write(TextWriter output)
    {
        output.WriteLine("longest frame of the window's thread   first time, compiling    later");
        foreach (var (what, opening) in _openings.OrderByDescending(entry => entry.Value.first).Take(_shown))
            output.WriteLine($"{what,-38}{opening.first,8:0.0} ms{opening.compiling,8:0.0} ms{opening.later,8:0.0} ms");
    }

    private static double milliseconds
    {
        get
        {
            // Elsewhere the clock on the wall must do.
            if (!OperatingSystem.IsLinux())
                return Stopwatch.GetElapsedTime(0).TotalMilliseconds;
            clock_gettime(_threadTime, out Time time);
            return time.seconds * 1e3 + time.nanoseconds / 1e6;
        }
    }

    private readonly record struct Time(long seconds, long nanoseconds);

    [DllImport("libc")] private static extern int clock_gettime(int clock, out Time time);
}
