namespace Tarlo.Host;

/// <summary>How reading or writing a file ended. The three failures ask for different things of whoever gets them.</summary>
public enum FileState
{
    Done,
    /// <summary>There is no such file.</summary>
    Missing,
    /// <summary>It is there but can't be read or written now.</summary>
    Failed,
    DiskFull,
}
