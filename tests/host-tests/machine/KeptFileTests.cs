using System.Text;
using Tarlo.Host;

namespace Tarlo.Tests;

public sealed class KeptFileTests : IDisposable
{
    private const string _old = "kept: the first", _new = "kept: the second and the newest";

    private readonly string _folder = Directory.CreateTempSubdirectory("kept").FullName;

    private string path => _folder + "/file";
    private string copy => path + ".copy";

    public void Dispose() => Directory.Delete(_folder, true);

    private KeptFile open() => new(path, bytes => Encoding.UTF8.GetString(bytes).StartsWith("kept: ", StringComparison.Ordinal));

    private (KeptState state, string text) read()
    {
        KeptState state = open().read(out byte[] bytes);
        return (state, Encoding.UTF8.GetString(bytes));
    }

    private static FileState write(KeptFile file, string text) => file.write(Encoding.UTF8.GetBytes(text), out _);

    private void damage(string file, string how)
    {
        byte[] bytes = File.ReadAllBytes(file);
        switch (how)
        {
            case "missing": File.Delete(file); break;
            case "empty": File.WriteAllBytes(file, []); break;
            case "cut": File.WriteAllBytes(file, bytes[..^3]); break;
            case "altered":
                bytes[^2] ^= 1;
                File.WriteAllBytes(file, bytes);
                break;
            case "random":
                new Random(1).NextBytes(bytes);
                File.WriteAllBytes(file, bytes);
                break;
            case "folder":
                File.Delete(file);
                Directory.CreateDirectory(file + "/full");
                break;
        }
    }

    [Theory]
    [InlineData("missing")]
    [InlineData("empty")]
    [InlineData("cut")]
    [InlineData("altered")]
    [InlineData("random")]
    [InlineData("folder")]
    public void whichever_of_the_two_is_damaged_the_newest_content_stays_and_is_whole_again_after_a_write(string how)
    {
        foreach (string file in (string[])[path, copy])
        {
            KeptFile kept = open();
            write(kept, _old);
            write(kept, _new);
            damage(file, how);
            Assert.Equal((KeptState.Whole, _new), read());
            Assert.Equal(FileState.Done, write(open(), _new));
            Assert.Equal(_new, File.ReadAllText(path));
            Assert.Equal("", readFault());
        }
    }

    private string readFault()
    {
        KeptFile kept = open();
        kept.read(out _);
        return kept.fault;
    }

    [Fact]
    public void a_locked_file_is_never_written_over_and_its_copy_goes_on()
    {
        write(open(), _old);
        using (new FileStream(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            KeptFile kept = open();
            Assert.Equal(KeptState.Whole, kept.read(out _));
            Assert.Equal(FileState.Done, write(kept, _new));
            Assert.Equal((KeptState.Whole, _new), read());
            Assert.Equal(FileState.Done, write(open(), _new));
        }
        // The file still holds the old content, and that is known.
        Assert.Equal(_old, File.ReadAllText(path));
        Assert.Equal((KeptState.Whole, _new), read());

        File.Delete(copy);
        using (new FileStream(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Assert.Equal((KeptState.Locked, ""), read());
            Assert.Equal(FileState.Failed, write(open(), _new));
        }
        Assert.Equal((KeptState.Whole, _old), read());
    }

    [Fact]
    public void what_somebody_else_has_put_there_is_taken_and_the_other_content_stays_beside()
    {
        write(open(), _new);
        const string other = "kept: something that an older program wrote";
        File.WriteAllText(path, other);
        Assert.Equal((KeptState.Whole, other), read());
        write(open(), other);
        Assert.Equal(_new, File.ReadAllText(copy + ".bad"));
    }

    /// <summary>Also one that is still being copied there, and one with the same time, as copies keep it.</summary>
    [Theory]
    [InlineData("kept: another player's")]
    [InlineData("ke")]
    [InlineData("")]
    public void WhatSomebodyPutsThereBetweenTwoWritesIsPutAside(string other)
    {
        KeptFile kept = open();
        write(kept, _old);
        DateTime time = File.GetLastWriteTimeUtc(path);
        File.WriteAllText(path, other);
        File.SetLastWriteTimeUtc(path, time);
        Assert.Equal(FileState.Done, write(kept, _new));
        Assert.Equal((path + ".bad", _new, other), (kept.replacement, File.ReadAllText(path), File.ReadAllText(path + ".bad")));
        File.Delete(path);
        write(kept, _old);
        Assert.Equal(("", _old), (kept.replacement, File.ReadAllText(path)));
    }

    [Fact]
    public void nothing_that_was_put_aside_is_written_over()
    {
        foreach (string rubbish in (string[])["one", "two", "three"])
        {
            File.WriteAllText(path, rubbish);
            File.Delete(copy);
            Assert.Equal((KeptState.Damaged, ""), read());
            write(open(), _new);
        }
        // The newest has the name that its owner is told.
        Assert.Equal(["three", "one", "two"], ((string[])[".bad", ".2.bad", ".3.bad"]).Select(end => File.ReadAllText(path + end)));
    }
}
