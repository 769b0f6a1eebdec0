/*
 * Checks the packer's content checks on small made-up content. write() puts files into a temporary
 * content tree, run() collects the problems that one check finds there, and the tests compare
 * their text. The tree is deleted after each test.
 */
using Tarlo.Packer;
using Tarlo.Packer.Checks;

namespace Tarlo.Tests;

public class ContentCheckTests : IDisposable
{
    private readonly ContentTree _content = new(Directory.CreateTempSubdirectory("check").FullName);

    public void Dispose() => Directory.Delete(_content.root, true);

    [Theory]
    [InlineData("viewBox='0 0 40 40'", "the left, the bottom")]
    [InlineData("viewBox='-10 0 60 60'", "")]
    [InlineData("viewBox='-10 0 60 60' width='40' height='40'", "")]
    [InlineData("viewBox='0 0 40 40' data-nine='4 4 4 4'", "")]
    [InlineData("viewBox='0 0 40 40' data-bleed='1'", "")]
    public void a_picture_that_its_box_cuts_off_is_told(string box, string sides)
    {
        // The circle spans -4 to 40 across and 8 to 52 down. The box from 0 to 40 therefore cuts
        // it at the left and the bottom, while the right edge just fits. The symbol stands on the
        // second line, hence (2,1) in the message.
        write("art/test/sheet.svg", $"<svg xmlns='http://www.w3.org/2000/svg'>\n<symbol id='dot' {box}><circle cx='18' cy='30' r='22'/></symbol></svg>");
        var problems = run(new CutPictures());
        if (sides == "")
            Assert.Empty(problems);
        else
            Assert.Equal($"content/art/test/sheet.svg(2,1): warning CONTENT: \"dot\" is cut off at {sides}: widen its viewBox", Assert.Single(problems).ToString());
    }

    [Fact]
    public void a_picture_is_used_by_screens_tables_code_other_pictures_and_installed_games()
    {
        // Each picture but pic-d has one user: a screen, a table, code, or the sheet itself for
        // pic-e. The code builds "kind-{number}" at run time, and that must count as using kind-1.
        write("art/test/sheet.svg", "<svg xmlns='http://www.w3.org/2000/svg'>" + string.Concat("abcde".Select(name => $"<symbol id='pic-{name}' viewBox='0 0 9 9'/>"))
            + "<symbol id='kind-1' viewBox='0 0 9 9'/><use href=\"#pic-e\"/></svg>");
        write("ui/Test/View.xml", "<image file=\"Test/pic-a\"/>");
        write("tables/Row.csv", "1,ui://Test/pic-b");
        write("../tarlo-game/Code.cs", "url = \"ui://Test/pic-c\"; next = $\"ui://Test/kind-{number}\";");
        Assert.Equal("content/art/test/sheet.svg(1,1): warning CONTENT: nothing uses the picture \"pic-d\"", Assert.Single(run(new UnusedPictures())).ToString());
        // A picture listed for a released game counts as used, though nothing here names it any
        // more.
        write("released.json", "{\"appVersion\":1,\"assets\":{\"Test/pic-d\":\"art\"}}");
        Assert.Empty(run(new UnusedPictures()));
    }

    [Fact]
    public void a_button_that_the_tutorial_looks_for_must_keep_its_name()
    {
        string ui = Path.Combine(ContentTree.findRoot(AppContext.BaseDirectory)!, "content", "ui");
        // Copies the real screens with one button renamed, so the check has exactly one broken
        // target to find and the real ones stay untouched.
        foreach (string file in Directory.GetFiles(ui, "*.xml", SearchOption.AllDirectories))
            write(Path.Combine("ui", Path.GetRelativePath(ui, file)), File.ReadAllText(file).Replace("name=\"packBtn\"", "name=\"bagBtn\""));
        Assert.Contains("step 801 points at \"UINavigation/packBtn\"", Assert.Single(run(new TutorialTargets())).message);
    }

    [Fact]
    public void every_column_is_read_by_code_or_marked_as_unread() => Assert.Empty(run(new UnreadColumns()));

    private List<Problem> run(IContentCheck check)
    {
        var problems = new List<Problem>();
        check.run(_content, problems);
        return problems;
    }

    private void write(string name, string text)
    {
        // The name is relative to the content folder and may climb out of it with "..", as the
        // code file above does.
        string path = Path.Combine(_content.content, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
