/*
 * Builds a small content tree in a temporary folder, with a table, a layout and the real font
 * copied from the repository, and runs the character step over it. The step plans no output here;
 * its findings arrive as warnings in the problem list.
 */
using Tarlo.Packer;
using Tarlo.Toolkit;

namespace Tarlo.Tests;

public sealed class CharacterTests : IDisposable
{
    private readonly ContentTree _content = new(Directory.CreateTempSubdirectory("texts").FullName);

    public void Dispose()
    {
        // The font registry is static, so what is registered would outlast this instance.
        Font.unregistAll();
        Directory.Delete(_content.root, true);
    }

    [Fact]
    public void a_character_that_the_font_lacks_is_told_once_with_its_place()
    {
        write("tables/Language.csv", "id,text\n# 龘\n1,灵龘龘");
        write("ui/A/One.xml", "<component>\n<text text='龖\u0001灵'/>\n<text text='龘'/></component>".Replace("\u0001", "&#10;"));
        string font = Path.Combine(_content.content, "fonts", "vaultkin-main.otf");
        Directory.CreateDirectory(Path.GetDirectoryName(font)!);
        File.Copy(Path.Combine(ContentTree.findRoot(AppContext.BaseDirectory)!, "content", "fonts", "vaultkin-main.otf"), font);

        var problems = new List<Problem>();
        Assert.Empty(new CharacterStep().plan(_content, problems));
        Assert.All(problems, problem => Assert.True(problem.isWarning));
        Assert.Equal([("content/tables/Language.csv", 3), ("content/ui/A/One.xml", 2)], problems.Select(problem => (problem.file, problem.line)));
    }

    private void write(string name, string text)
    {
        string path = Path.Combine(_content.content, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
