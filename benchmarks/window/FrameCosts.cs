using System.Diagnostics;

namespace Tarlo.Benchmarks;

/// <summary>What the frames of some seconds cost.</summary>
internal sealed class FrameCosts
{
    private readonly List<long> _garbage = new(100_000);
    private readonly Stopwatch _time = Stopwatch.StartNew();
    private readonly TimeSpan _processorBefore = processor;
    private readonly long _allBefore = GC.GetTotalAllocatedBytes();
    private TimeSpan _last;
    private long _own = GC.GetAllocatedBytesForCurrentThread();

    private static TimeSpan processor => Environment.CpuUsage.TotalTime;

    public TimeSpan elapsed => _time.Elapsed;

    public TimeSpan longest { get; private set; }

    public double perSecond => _garbage.Count / elapsed.TotalSeconds;

    /// <summary>Milliseconds on all cores together, for one frame.</summary>
    public double processorTime => (processor - _processorBefore).TotalMilliseconds / _garbage.Count;

    /// <summary>Bytes that the window's thread leaves in a usual frame.</summary>
    public long garbage => _garbage.Order().ElementAt(_garbage.Count / 2);

    /// <summary>Bytes that all threads leave in a second, with saves and requests.</summary>
    public double garbageOfSecond => (GC.GetTotalAllocatedBytes() - _allBefore) / elapsed.TotalSeconds;

    /// <summary>To be called once in each frame.</summary>
    public void add()
    {
        TimeSpan now = elapsed;
        if (now - _last > longest)
            longest = now - _last;
        _last = now;
        long own = GC.GetAllocatedBytesForCurrentThread();
        _garbage.Add(own - _own);
        _own = own;
    }
}
