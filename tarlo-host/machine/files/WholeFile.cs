namespace Tarlo.Host;

/// <summary>Files read and written as a whole. May be called from any thread.</summary>
public static class WholeFile
{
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

    /// <summary>
    /// Writes a file so that at every moment, also after a crash or a power cut, either the old or the new one is there whole:
    /// first a ".tmp" beside it, which is brought to the disk and then takes the file's place in one step.
    /// </summary>
    public static FileState write(string path, ReadOnlySpan<byte> bytes, out string error)
    {
        string temporary = path + ".tmp";
        error = "";
        try
        {
            if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
                Directory.CreateDirectory(folder);
            using (var stream = new FileStream(temporary, FileMode.Create, FileAccess.Write, FileShare.None, 0))
            {
                stream.Write(bytes);
                stream.Flush(true);
            }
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

    /// <summary>Renames a file that can't be used to ".bad", so that a new one doesn't take its place.</summary>
    public static void putAside(string path)
    {
        try
        {
            File.Move(path, path + ".bad", true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // It stays where it is.
        }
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
