namespace TarloEngine;

// Which files lie in a folder.
public static partial class FileUtils
{
    private const string _finderFile = ".DS_Store";
    private static readonly string[] _noFiles = [];

    /// <summary>All files below a folder.</summary>
    public static string[] getDeepFileList(string path) => find(path, "*", true);

    /// <summary>All files below a folder with this extension.</summary>
    public static string[] getDeepFileList(string path, string ext) => Directory.Exists(path) ? find(path, "*." + ext, true) : _noFiles;

    /// <summary>The files in a folder with this extension.</summary>
    public static string[] getFileList(string path, string ext) => Directory.Exists(path) ? find(path, "*." + ext, false) : _noFiles;

    public static SList<string> getDeepFileMutipleList(string path, string[] exts) => findEach(path, exts, true);

    /// <summary>The files with one of these extensions, extension by extension.</summary>
    public static SList<string> getFileMutipleList(string path, string[] exts) => findEach(path, exts, false);

    public static SList<string> getDeepFileListForIgnore(string path, string[] ignoredExts) => findOthers(path, ignoredExts, true);

    /// <summary>The files without one of these extensions.</summary>
    public static SList<string> getFileListForIgnore(string path, string[] ignoredExts) => findOthers(path, ignoredExts, false);

    private static string[] find(string path, string pattern, bool deep) =>
        Array.ConvertAll(Directory.GetFiles(path, pattern, deep ? SearchOption.AllDirectories : SearchOption.TopDirectoryOnly), fixPath);

    private static SList<string> findEach(string path, string[] exts, bool deep)
    {
        var list = new SList<string>();
        if (Directory.Exists(path))
            foreach (string ext in exts)
                addFromLast(list, find(path, "*." + ext, deep), _noFiles);
        return list;
    }

    private static SList<string> findOthers(string path, string[] ignoredExts, bool deep)
    {
        var list = new SList<string>();
        addFromLast(list, find(path, "*", deep), ignoredExts);
        return list;
    }

    private static void addFromLast(SList<string> list, string[] files, string[] ignoredExts)
    {
        for (int i = files.Length - 1; i >= 0; i--)
            if (!files[i].EndsWith(_finderFile, StringComparison.Ordinal) && Array.IndexOf(ignoredExts, getFileExName(files[i])) < 0)
                list.add(files[i]);
    }
}
