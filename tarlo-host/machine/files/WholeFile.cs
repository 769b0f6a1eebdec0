using Microsoft.Win32.SafeHandles;

namespace Tarlo.Host;

/// <summary>Files read and written as a whole. May be called from any thread.</summary>
public static class WholeFile
{
    /// <summary>End of the name that a file has until it is written whole.</summary>
    public const string UNFINISHED = ".tmp";

    private const int _mostAside = 100;
    private const int _diskFullWindows = unchecked((int)0x80070070), _handleDiskFullWindows = unchecked((int)0x80070027);
    private const int _noSpaceUnix = 28, _quotaUnix = 122, _quotaMac = 69;

    /// <summary>Reads a file; <paramref name="error"/> says why it failed.</summary>
    public static FileState read(string path, out byte[] bytes, out string error)
    {
        (bytes, error) = ([], "");
        try
        {
            bytes = File.ReadAllBytes(path);
            return FileState.Done;
        }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException)
        {
            error = e.Message;
            return FileState.Missing;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            error = e.Message;
            return FileState.Failed;
        }
    }

    /// <summary>The same for a file whose content can be told from damage. A folder in its place is damage too.</summary>
    public static KeptState read(string path, Predicate<byte[]> isWhole, out byte[] bytes, out string error)
    {
        switch (read(path, out bytes, out error))
        {
            case FileState.Missing:
                return KeptState.Missing;
            case FileState.Done when bytes.Length > 0 && isWhole(bytes):
                return KeptState.Whole;
            case FileState.Done:
                error = "damaged";
                return KeptState.Damaged;
            default:
                return Directory.Exists(path) ? KeptState.Damaged : KeptState.Locked;
        }
    }

    public static FileState write(string path, ReadOnlySpan<byte> bytes, out string error, Func<bool>? makesPlace = null) => write(path, [], bytes, out error, makesPlace);

    /// <summary>
    /// Writes a file so that at every moment, also after a crash or a power cut, either the old or the new one is there whole:
    /// first a ".tmp" beside it, which is brought to the disk and then takes the file's place in one step.
    /// </summary>
    /// <param name="makesPlace">Asked right before that step: bringing the bytes to a slow disk takes a while.</param>
    public static FileState write(string path, ReadOnlySpan<byte> head, ReadOnlySpan<byte> bytes, out string error, Func<bool>? makesPlace = null)
    {
        string temporary = path + UNFINISHED;
        error = "";
        try
        {
            using (SafeFileHandle file = create(temporary))
            {
                RandomAccess.Write(file, head, 0);
                RandomAccess.Write(file, bytes, head.Length);
                RandomAccess.FlushToDisk(file);
            }
            if (makesPlace?.Invoke() == false)
                throw new IOException("somebody else has it open");
            File.Move(temporary, path, true);
            return FileState.Done;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            error = e.Message;
            remove(temporary);
            return isDiskFull(e.HResult) ? FileState.DiskFull : FileState.Failed;
        }
    }

    /// <summary>Creates a file, and its folder if that is missing. The game saves all the time, so this makes next to no garbage.</summary>
    private static SafeFileHandle create(string path)
    {
        try
        {
            return File.OpenHandle(path, FileMode.Create, FileAccess.Write, FileShare.None);
        }
        catch (DirectoryNotFoundException)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            return File.OpenHandle(path, FileMode.Create, FileAccess.Write, FileShare.None);
        }
    }

    /// <summary>
    /// Renames what can't be used to its name and ".bad", and answers that; "" when it stays where it is. Earlier ones keep numbers: only
    /// a program that does harm again and again fills them all, and then the oldest gives way.
    /// </summary>
    public static string putAside(string path)
    {
        string aside = path + ".bad";
        try
        {
            if (!Path.Exists(path))
                return "";
            // A name that is free has the earliest time of all.
            if (Path.Exists(aside))
                move(aside, Enumerable.Range(2, _mostAside).Select(i => $"{path}.{i}.bad").MinBy(File.GetLastWriteTimeUtc)!);
            move(path, aside);
            return aside;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }

    private static void move(string from, string to)
    {
        if (Directory.Exists(from))
            Directory.Move(from, to);
        else
            File.Move(from, to, true);
    }

    private static bool isDiskFull(int code) => OperatingSystem.IsWindows()
        ? code is _diskFullWindows or _handleDiskFullWindows
        : code is _noSpaceUnix or _quotaUnix or _quotaMac;

    private static void remove(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // What can't be deleted now is overwritten by the next write.
        }
    }
}
