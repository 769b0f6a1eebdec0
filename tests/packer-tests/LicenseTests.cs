using Tarlo.Packer;
using Tarlo.Packer.Shipping;

namespace Tarlo.Tests;

/// <summary>Whoever publishes gets the licence of everything inside, or hears whose is missing.</summary>
public sealed class LicenseTests : IDisposable
{
    private readonly string _packages = Directory.CreateTempSubdirectory("packages").FullName;
    private readonly ContentTree _content = new(Directory.CreateTempSubdirectory("licenses").FullName);

    public void Dispose()
    {
        Directory.Delete(_content.root, true);
        Directory.Delete(_packages, true);
    }

    private static string write(string path, string text = "")
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return path;
    }

    private string gather(params string[] files)
    {
        string target = _content.root + "/LICENSES.txt";
        new Licenses(_content).write(files, target);
        return File.ReadAllText(target);
    }

    [Theory]
    [InlineData("<license type=\"file\">LICENSE.md</license>", "LICENSE.md", "Box 1.2\n\nof LICENSE.md")]
    [InlineData("<license type=\"file\">terms.txt</license>", "terms.txt", "Box 1.2\n\nof terms.txt")]
    [InlineData("<license type=\"expression\">MIT</license>", "THIRD-PARTY-NOTICES.TXT", "Box 1.2\n\nCopyright Ann\n\nthe MIT text\n\nof THIRD-PARTY-NOTICES.TXT")]
    [InlineData("<license type=\"expression\">Rare OR MIT</license><copyright>© Bob</copyright>", "readme.md", "Box 1.2\n\n© Bob\n\nthe MIT text")]
    [InlineData("<license type=\"expression\">Rare</license>", "readme.md", "Box brings no licence text for \"Rare\": put it into tarlo-packer/licenses/Rare.txt")]
    [InlineData("", "readme.md", "Box brings no licence text: put it into tarlo-packer/licenses/Box.txt")]
    public void each_package_has_its_terms(string manifest, string file, string expected)
    {
        write(_content.root + "/tarlo-packer/licenses/MIT.txt", "the MIT text");
        write(_packages + "/box/box.nuspec", $"<package><metadata><id>Box</id><version>1.2</version><authors>Ann</authors>{manifest}</metadata></package>");
        write(_packages + "/box/" + file, "of " + file);
        string library = write(_packages + "/box/lib/net8.0/Box.dll");
        if (expected.StartsWith("Box brings", StringComparison.Ordinal))
            Assert.Equal(expected, Assert.Throws<InvalidDataException>(() => gather(library)).Message);
        else
            Assert.EndsWith("\n" + expected + "\n", gather(library));
    }

    [Fact]
    public void the_fonts_have_theirs_and_the_games_own_files_need_none()
    {
        string program = write(_content.root + "/bin/game.dll"), table = write(_content.package + "/config.bin"), font = write(_content.package + "/fonts/main.otf");
        Assert.DoesNotContain("──", gather(program, table));
        Assert.Contains("content/fonts/LICENSE.txt is missing", Assert.Throws<InvalidDataException>(() => gather(font)).Message);
        write(_content.content + "/fonts/LICENSE.txt", "open");
        Assert.EndsWith("\nfonts\n\nopen\n", gather(program, table, font));
        Assert.Throws<InvalidDataException>(() => gather(write(_packages + "/found/strange.dll")));
    }
}
