using System.Runtime.InteropServices;

namespace Tarlo.Desktop;

/// <summary>How native code holds memory.</summary>
internal static class SystemMemory
{
    private const int _separateFrom = -3, _separateBytes = 1 << 18;

    /// <summary>
    /// Pictures come and go by the hundred. One system's library begins to keep the place of such blocks after a while, in case it is
    /// needed again; with a limit of our own it gives each back when it is freed, as others do anyway.
    /// </summary>
    public static void returnLargeBlocks()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            mallopt(_separateFrom, _separateBytes);
        }
        catch (EntryPointNotFoundException)
        {
            // Another library, which has no such habit.
        }
    }

    [DllImport("libc")] private static extern int mallopt(int setting, int value);
}
