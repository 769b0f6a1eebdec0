namespace TarloEngine;

// Names of files and how they are cut. "/" parts them on every system.
public static partial class FileUtils
{
    public static string fixPath(string path) => path.Replace('\\', '/');

    /// <summary>The whole path from the root on.</summary>
    public static string fixAndFullPath(string path) => fixPath(Path.GetFullPath(path));

    public static string subPath(string path, string part) => fixAndFullPath(path + part);

    /// <summary>x/y/z.txt → z.txt</summary>
    public static string getFileName(string path) => path[(path.LastIndexOf('/') + 1)..];

    /// <summary>a.B.PNG → png</summary>
    public static string getFileExName(string name) => name[(name.LastIndexOf('.') + 1)..].ToLowerInvariant();

    /// <summary>a.b.c → a.b</summary>
    public static string getFileFrontName(string name) => cut(name, name.LastIndexOf('.'));

    /// <summary>x/y/z.txt → z</summary>
    public static string getFileNameWithoutEx(string path) => getFileFrontName(getFileName(path));

    /// <summary>x/y/z.txt → x/y</summary>
    public static string getFileDicPath(string path) => cut(path, path.LastIndexOf('/'));

    /// <summary>x/y/z.txt → y</summary>
    public static string getFileDicName(string path) => getFileName(getFileDicPath(path));

    /// <summary>The name under which bundles hold a resource.</summary>
    public static string getBundleResourceUseName(string name) => TarloGlobal.sourceHeadL + (name.StartsWith('/') ? name[1..] : name).ToLowerInvariant();

    /// <summary>A source file's path below the source folder, or "".</summary>
    public static string getBundleResourcePath(string path) => path.StartsWith(TarloGlobal.sourceHeadU, StringComparison.Ordinal) ? path[TarloGlobal.sourceHeadU.Length..] : "";

    public static string getAssetUsePath(string path) => path[Math.Max(0, path.IndexOf(TarloGlobal.sourceHeadU, StringComparison.Ordinal))..];

    private static string cut(string text, int end) => end < 0 ? text : text[..end];
}
