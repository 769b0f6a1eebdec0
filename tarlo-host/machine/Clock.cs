using System.Diagnostics;

namespace Tarlo.Host;

/// <summary>All time that the game sees.</summary>
public abstract class Clock
{
    /// <summary>A counter that only grows.</summary>
    public abstract long milliseconds { get; }

    public abstract DateTime utcNow { get; }

    /// <summary>The zone of that name, or one with a fixed offset where the system doesn't know it.</summary>
    public static TimeZoneInfo zone(string id, TimeSpan fallback) =>
        TimeZoneInfo.TryFindSystemTimeZoneById(id, out var zone) ? zone : TimeZoneInfo.CreateCustomTimeZone(id, fallback, id, id);
}

/// <summary>The computer's own time.</summary>
public sealed class SystemClock : Clock
{
    // The system's tick count moves in steps of up to 16 ms, and frames in between would run no timers.
    private readonly Stopwatch _watch = Stopwatch.StartNew();
    private readonly long _start = Environment.TickCount64;

    public override long milliseconds => _start + _watch.ElapsedMilliseconds;
    public override DateTime utcNow => DateTime.UtcNow;
}

/// <summary>A time that stands still until it is moved.</summary>
public sealed class SteppedClock(DateTime start) : Clock
{
    private long _milliseconds = 1000;
    private DateTime _now = DateTime.SpecifyKind(start, DateTimeKind.Utc);

    public override long milliseconds => _milliseconds;
    public override DateTime utcNow => _now;

    public void advance(long milliseconds)
    {
        _milliseconds += milliseconds;
        _now = _now.AddMilliseconds(milliseconds);
    }

    /// <summary>Sets the date without any time passing, as a player does in the system's settings.</summary>
    public void setDate(DateTime utc) => _now = DateTime.SpecifyKind(utc, DateTimeKind.Utc);
}
