using System.Text;
using Tarlo.Host;

namespace TarloEngine;

/// <summary>
/// Files read and written as a whole. A write goes to a ".tmp" that then takes the target's place in one step, so that a crash
/// never costs the old file. It answers whether it succeeded; what went wrong is in the log.
/// </summary>
public static partial class FileUtils
{
    private const string _temporaryEnd = ".tmp";
    /// <summary>Length and checksum in front of a file in the safe format.</summary>
    private const int _safeHeadSize = 8;

    // ---- writing ----

    public static bool writeFileForBytes(string path, byte[] bytes) => write(path, bytes);

    public static bool writeFileForBytes(string path, byte[] bytes, int off, int length) => write(path, bytes.AsSpan(off, length));

    public static bool writeFileForBytesWriteStream(string path, BytesWriteStream stream) => write(path, stream.getBuf().AsSpan(0, stream.length()));

    public static bool writeFileForUTF(string path, string text) => write(path, Encoding.UTF8.GetBytes(text));

    public static bool writeFileForXML(string path, XML xml) => writeFileForUTF(path, xml.ToString());

    public static bool writeFileForBytesSafe(string path, byte[] bytes) => writeFileForBytesSafe(path, bytes, 0, bytes.Length);

    /// <summary>Writes with length and checksum in front, if the settings say so.</summary>
    public static bool writeFileForBytesSafe(string path, byte[] bytes, int off, int length)
    {
        if (!TarloSetting.fileReadWriteUseSafe)
            return writeFileForBytes(path, bytes, off, length);
        var stream = new BytesWriteStream(_safeHeadSize + length);
        stream.writeRawInt(length);
        stream.writeRawInt(BytesUtils.getHashCheck(bytes, off, length));
        stream.writeByteArr(bytes, off, length);
        return writeFileForBytesWriteStream(path, stream);
    }

    public static bool writeFileForBytesWriteStreamSafe(string path, BytesWriteStream stream) => writeFileForBytesSafe(path, stream.getBuf(), 0, stream.length());

    private static bool write(string path, ReadOnlySpan<byte> bytes)
    {
        FileState state = WholeFile.write(path, bytes, out string error);
        if (state != FileState.Done)
            Ctrl.errorLogForIO("[FileUtils] 文件写入失败 " + getFileName(path) + " " + state + " " + error);
        return state == FileState.Done;
    }

    // ---- reading; null or "" only for a missing file, an IO error for one that can't be read now ----

    /// <summary>The file's bytes; null also if it can't be read.</summary>
    public static byte[]? readFileForBytes(string path) => WholeFile.read(path, out byte[] bytes, out _) == FileState.Done ? bytes : null;

    public static BytesReadStream? readFileForBytesReadStream(string path) => read(path) is { } bytes ? new BytesReadStream(bytes) : null;

    public static string readFileForUTF(string path) => read(path) is { } bytes ? Encoding.UTF8.GetString(bytes) : "";

    public static XML? readFileForXML(string path) => read(path) is { } bytes ? XML.readXMLByString(Encoding.UTF8.GetString(bytes)) : null;

    /// <summary>A text that came with the program, by its path there without the extension; "" when there is none.</summary>
    public static string readResourceForUTF(string path) => findResource(path) is { } file ? readFileForUTF(file) : "";

    public static XML? readResourceForXML(string path) => findResource(path) is { } file ? readFileForXML(file) : null;

    private static string? findResource(string path)
    {
        string wanted = subPath(Machine.current.folders.package + "/", path), folder = getFileDicPath(wanted);
        return Directory.Exists(folder) ? Array.Find(Directory.GetFiles(folder), file => getFileFrontName(fixPath(file)) == wanted) : null;
    }

    /// <summary>The file, or the ".tmp" that an interrupted first write has left.</summary>
    public static BytesReadStream? readFileForBytesReadStreamSafe(string path) => readSafe(path) ?? readSafe(path + _temporaryEnd);

    /// <summary>A file in the safe format, at its contents; null if it is missing or damaged.</summary>
    public static BytesReadStream? readFileForBytesReadStreamFull(string path)
    {
        byte[]? bytes = readFileForBytes(path);
        if (bytes == null || bytes.Length < _safeHeadSize)
            return null;
        var stream = new BytesReadStream(bytes);
        int length = stream.readRawInt();
        int check = stream.readRawInt();
        return length == stream.bytesAvailable() && check == stream.getHashCheck(_safeHeadSize, length) ? stream : null;
    }

    private static BytesReadStream? readSafe(string path) =>
        TarloSetting.fileReadWriteUseSafe ? readFileForBytesReadStreamFull(path) : readFileForBytesReadStream(path);

    private static byte[]? read(string path) => WholeFile.read(path, out byte[] bytes, out string error) switch
    {
        FileState.Done => bytes,
        FileState.Missing => null,
        _ => throw new IOException(error),
    };

    // ---- files and folders ----

    public static bool fileExists(string path) => File.Exists(path);

    /// <summary>Answers whether there was one.</summary>
    public static bool deleteFile(string path)
    {
        bool exists = File.Exists(path);
        if (exists)
            File.Delete(path);
        return exists;
    }

    /// <summary>Deletes a file with its ".tmp".</summary>
    public static bool deleteFileSafe(string path)
    {
        deleteFile(path + _temporaryEnd);
        return deleteFile(path);
    }

    /// <summary>Makes the folder that a file is to lie in.</summary>
    public static void surePath(string path)
    {
        int end = path.LastIndexOf('/');
        if (end > 0)
            Directory.CreateDirectory(path[..end]);
    }

    /// <summary>Moves a file, over an old one if there is any.</summary>
    public static void renameFile(string src, string target)
    {
        surePath(target);
        File.Move(src, target, true);
    }

    public static void copyFile(string src, string target)
    {
        surePath(target);
        File.Copy(src, target, true);
    }

    /// <summary>Empties a folder.</summary>
    public static void clearDir(string path)
    {
        if (!Directory.Exists(path))
            return;
        foreach (string file in Directory.GetFiles(path))
            File.Delete(file);
        foreach (string folder in Directory.GetDirectories(path))
            Directory.Delete(folder, true);
    }

    public static string getFileMD5(string path) => readFileForBytes(path) is { } bytes ? StringUtils.md5(bytes) : "";
}
