using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tarlo.Benchmarks;

/// <summary>What the process holds, minute by minute.</summary>
/// <param name="textures">The bytes of all textures.</param>
internal sealed class MemoryTable(Func<long> textures)
{
    private const double _megabyte = 1 << 20;

    private readonly Stopwatch _time = Stopwatch.StartNew();
    private readonly List<string> _lines = ["minute  fights    memory  managed: held  in use   native: free   textures"];
    private int _next = 1;

    public TimeSpan elapsed => _time.Elapsed;

    /// <summary>To be called in each frame.</summary>
    public void step(int fights)
    {
        if (elapsed.TotalMinutes < _next)
            return;
        GCMemoryInfo managed = GC.GetGCMemoryInfo(GCKind.Any);
        _lines.Add($"{_next++,6}{fights,8}{mb(Environment.WorkingSet)}{mb(managed.TotalCommittedBytes),15}{mb(GC.GetTotalMemory(false))}{mb(nativeFree),13}{mb(textures()),11}");
    }

    public void write(TextWriter output) => _lines.ForEach(output.WriteLine);

    private static string mb(long bytes) => bytes < 0 ? "–" : $"{bytes / _megabyte,7:0} MB";

    /// <summary>What native code has freed and the process keeps; only one system library tells.</summary>
    private static long nativeFree
    {
        get
        {
            try
            {
                return (long)mallinfo2().free;
            }
            catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
            {
                return -1;
            }
        }
    }

    private readonly record struct NativeMemory(nuint arena, nuint freeBlocks, nuint fastBlocks, nuint mapped, nuint mappedBytes, nuint most, nuint fastBytes, nuint used, nuint free, nuint top);

    [DllImport("libc")] private static extern NativeMemory mallinfo2();
}
