using Tarlo.Packer;

namespace Tarlo.Tests;

public class PackerTests : IDisposable
{
    private readonly ContentTree _content = new(Directory.CreateTempSubdirectory("pack").FullName);
    private readonly StringWriter _log = new();

    public PackerTests() => Directory.CreateDirectory(_content.content);

    public void Dispose() => Directory.Delete(_content.root, true);

    private sealed class TextStep : IPackStep
    {
        public IEnumerable<PackOutput> plan(ContentTree content, List<Problem> problems)
        {
            foreach (string path in content.files("", "*.txt"))
                if (File.ReadAllText(path) == "bad")
                    problems.Add(new Problem(content.nameOf(path), 1, "bad"));
                else
                    yield return PackOutput.of(Path.GetFileName(path), Path.GetFileName(path), File.ReadAllBytes(path));
        }
    }

    [Fact]
    public void only_what_changed_is_packed_and_mistakes_leave_the_last_good_files()
    {
        write("a", "1");
        write("b", "1");
        Assert.True(pack());
        Assert.Contains("2 of 2 files", _log.ToString());
        Assert.True(pack());
        Assert.Contains("nothing to do", _log.ToString());
        write("a", "other");
        Assert.True(pack());
        Assert.Contains("packed a.txt\ncontent: 1 of 2", _log.ToString().ReplaceLineEndings("\n"));
        write("a", "bad");
        Assert.False(pack());
        Assert.Contains("content/a.txt(1,1): error", _log.ToString());
        Assert.Equal("other", File.ReadAllText(staged("a")));
        File.Delete(Path.Combine(_content.content, "a.txt"));
        Assert.True(pack());
        Assert.False(File.Exists(staged("a")));
    }

    [Fact]
    public void what_broke_off_is_packed_anew_also_when_the_change_is_taken_back()
    {
        write("a", "old");
        Assert.True(pack());
        string shipped = Path.Combine(_content.package, "a.txt");
        File.Delete(shipped);
        Directory.CreateDirectory(shipped);
        write("a", "new");
        Assert.ThrowsAny<Exception>(() => pack());
        Directory.Delete(shipped);
        write("a", "old");
        Assert.True(pack());
        Assert.Equal("old", File.ReadAllText(shipped));
    }

    private bool pack()
    {
        _log.GetStringBuilder().Clear();
        return new Tarlo.Packer.Packer(_content, [new TextStep()], _log).pack();
    }

    private void write(string name, string text) => File.WriteAllText(Path.Combine(_content.content, name + ".txt"), text);

    private string staged(string name) => Path.Combine(_content.staging, name + ".txt");
}
