namespace Tarlo.Desktop;

/// <summary>Keeps a second program off the same player's folder: it would overwrite the save.</summary>
internal static class OnePlayer
{
    private const int _sharingWindows = unchecked((int)0x80070020), _lockWindows = unchecked((int)0x80070021);
    private const int _wouldBlockLinux = 11, _wouldBlockMac = 35;

    /// <summary>The open mark, to be held while the program runs; null when another program holds it.</summary>
    public static FileStream? enter(string folder)
    {
        try
        {
            return new FileStream(Path.Combine(folder, "running"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, 1, FileOptions.DeleteOnClose);
        }
        catch (IOException e) when (isTaken(e.HResult))
        {
            return null;
        }
    }

    /// <summary>Not a folder that can't be written to: that has other words.</summary>
    private static bool isTaken(int code) => OperatingSystem.IsWindows()
        ? code is _sharingWindows or _lockWindows
        : code is _wouldBlockLinux or _wouldBlockMac;
}
