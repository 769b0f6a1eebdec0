/*
 * Runs the file helpers against a real temporary folder: writes, takeover of an interrupted write,
 * the format that detects damage, lookup of packaged texts, and work on names and lists. xUnit
 * creates the class anew for each test case and disposes it afterwards, so every case has its own
 * folder and log capture. needError is off, so a failed write can be checked by its result and its
 * logged error. The switch for the safe format is static and therefore turned off again in
 * Dispose.
 */
using System.Text;

namespace Tarlo.Tests;

public sealed class FileTests : IDisposable
{
    /// <summary>
    /// Passed through fixPath because paths built from it with "/" are compared literally with what
    /// getDeepFileList returns.
    /// </summary>
    private readonly string _folder = FileUtils.fixPath(Directory.CreateTempSubdirectory("files").FullName);
    private readonly LogCapture _log = new() { needError = false };

    public void Dispose()
    {
        TarloSetting.fileReadWriteUseSafe = false;
        _log.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void AWriteMakesItsFolderReplacesTheFileAndLeavesNothingBeside()
    {
        string path = _folder + "/a/b.txt";
        // A missing file reads as empty text; only a path that can't be read as a file, like the
        // folder in the next test, throws.
        Assert.Equal("", FileUtils.readFileForUTF(path));
        Assert.True(FileUtils.writeFileForUTF(path, "old and long"));
        // The second text is shorter than the first (3 bytes against 12), so a write that didn't
        // cut the file would leave a visible tail.
        Assert.True(FileUtils.writeFileForUTF(path, "新"));
        Assert.Equal("新", FileUtils.readFileForUTF(path));
        // One entry in the deep list also proves that no ".tmp" stayed behind.
        Assert.Equal([path], FileUtils.getDeepFileList(_folder));
    }

    [Fact]
    public void AFailedWriteIsToldAndLeavesTheOldFile()
    {
        // A folder in the way can't be replaced by a file.
        Directory.CreateDirectory(_folder + "/taken/x");
        Assert.False(FileUtils.writeFileForUTF(_folder + "/taken", "text"));
        Assert.True(Directory.Exists(_folder + "/taken/x"));
        Assert.False(File.Exists(_folder + "/taken.tmp"));
        Assert.Single(_log.errors);
        Assert.ThrowsAny<IOException>(() => FileUtils.readFileForUTF(_folder + "/taken"));
    }

    [Theory]
    [InlineData(null, "left")]
    [InlineData("file", "file")]
    public void AnInterruptedFirstWriteIsTakenUp(string? file, string read)
    {
        string path = _folder + "/save";
        // With null only the ".tmp" exists and its text is read. With "file" both exist, and the
        // finished file wins over the ".tmp".
        if (file != null)
            File.WriteAllText(path, file);
        File.WriteAllText(path + ".tmp", "left");
        Assert.Equal(read, Encoding.UTF8.GetString(FileUtils.readFileForBytesReadStreamSafe(path)!.getBuf()));
    }

    [Fact]
    public void TheSafeFormatFindsDamage()
    {
        TarloSetting.fileReadWriteUseSafe = true;
        string path = _folder + "/safe";
        FileUtils.writeFileForBytesSafe(path, [1, 2, 3]);
        Assert.Equal(1, FileUtils.readFileForBytesReadStreamSafe(path)!.readByte());
        byte[] bytes = File.ReadAllBytes(path);
        // The intact bytes go to the ".tmp" first, so there is a good copy to fall back on once
        // the main file is damaged.
        File.WriteAllBytes(path + ".tmp", bytes);
        bytes[^1]++;
        File.WriteAllBytes(path, bytes);
        // The Full reader looks at the main file and gives null for the changed byte; the Safe
        // reader goes on to the ".tmp" and still delivers the 1.
        Assert.Null(FileUtils.readFileForBytesReadStreamFull(path));
        Assert.Equal(1, FileUtils.readFileForBytesReadStreamSafe(path)!.readByte());
    }

    [Fact]
    public void TextsThatCameWithTheProgramAreFoundWithoutTheirExtension()
    {
        using var running = new RunningFramework(packageFolder: _folder);
        Directory.CreateDirectory(_folder + "/help");
        File.WriteAllText(_folder + "/help/first.xml", "<page id=\"1\"/>");
        Assert.Equal("<page id=\"1\"/>", FileUtils.readResourceForUTF("help/first"));
        Assert.Equal(1, FileUtils.readResourceForXML("help/first")!.getPropertyInt("id"));
        // The name has to match up to the extension: "help/fir" is only the beginning of "first"
        // and finds nothing.
        Assert.Equal("", FileUtils.readResourceForUTF("help/fir"));
        Assert.Null(FileUtils.readResourceForXML("none/first"));
    }

    [Fact]
    public void NamesListsAndScrambling()
    {
        Assert.Equal(["png", "readme"], new[] { "a.B.PNG", "README" }.Select(FileUtils.getFileExName));
        Assert.Equal(("a.b", "y", "z", "x/y"), (FileUtils.getFileFrontName("a.b.c"), FileUtils.getFileDicName("x/y/z.txt"), FileUtils.getFileNameWithoutEx("x/y/z.txt"), FileUtils.getFileDicPath("x/y/z.txt")));
        Assert.Equal("assets/source/ui/main.png", FileUtils.getBundleResourceUseName("/UI/Main.png"));
        foreach (string name in new[] { "1.jpg", "2.png", "3.png", "4.txt" })
            File.WriteAllText(_folder + "/" + name, "");
        // The result follows the order of the wanted extensions, png before jpg, although 1.jpg
        // comes first by name.
        Assert.Equal([".png", ".png", ".jpg"], FileUtils.getFileMutipleList(_folder, ["png", "jpg"]).Select(Path.GetExtension));
        Assert.Equal(3, FileUtils.getFileListForIgnore(_folder, ["txt"]).size());
        byte[] data = new byte[3];
        // signData works in place and repeats a short key: over three zero bytes the key 7, 9
        // starts again at the third, which gives 7, 9, 7.
        Encrypt.signData(data, [7, 9]);
        Assert.Equal([7, 9, 7], data);
    }
}
