using SkiaSharp;
using Tarlo.Packer;

namespace Tarlo.Tests;

public class PictureSheetTests : IDisposable
{
    private readonly string _root = Directory.CreateTempSubdirectory("content").FullName;

    public void Dispose() => Directory.Delete(_root, true);

    [Fact]
    public void one_symbol_becomes_a_picture_for_each_element_with_the_paints_it_names()
    {
        var stock = read("""
            <svg xmlns="http://www.w3.org/2000/svg"><defs>
              <linearGradient id="fire-paint"><stop stop-color="#FF0000"/></linearGradient>
              <linearGradient id="ice-paint"><stop stop-color="#0000FF"/></linearGradient>
              <linearGradient id="nature-paint"><stop stop-color="#00FF00"/></linearGradient>
              <linearGradient id="earth-paint"><stop stop-color="#804000"/></linearGradient>
              <linearGradient id="lightning-paint"><stop stop-color="#8000FF"/></linearGradient></defs>
              <symbol id="plate-@element" viewBox="10 10 20 8" data-nine="2 2 2 2"><rect x="10" y="10" width="20" height="8" fill="url(#@element-paint)"/></symbol>
            </svg>
            """);
        Assert.Empty(stock.problems);
        Assert.Equal(["plate-fire", "plate-ice", "plate-nature", "plate-earth", "plate-lightning"], stock.all.Select(picture => picture.name));
        using var ice = PictureRenderer.draw(stock.all[1], 1);
        Assert.Equal((20, 8, new SKColor(0, 0, 255)), (ice.Width, ice.Height, ice.GetPixel(10, 4)));
    }

    /// <summary>Both call a paint alike; each picture keeps its own.</summary>
    [Fact]
    public void a_sheet_uses_what_another_one_holds()
    {
        string folder = Path.Combine(_root, "content", "art", "test");
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, "kit.svg"), """
            <svg xmlns="http://www.w3.org/2000/svg"><linearGradient id="paint"><stop stop-color="#0000FF"/></linearGradient>
              <symbol id="dot" viewBox="0 0 4 4"><rect width="4" height="4" fill="url(#paint)"/></symbol></svg>
            """);
        var stock = read("""
            <svg xmlns="http://www.w3.org/2000/svg"><linearGradient id="paint"><stop stop-color="#FF0000"/></linearGradient>
              <symbol id="pair" viewBox="0 0 8 4"><rect width="4" height="4" fill="url(#paint)"/><use href="kit.svg#dot" x="4" width="4" height="4"/></symbol></svg>
            """);
        Assert.Empty(stock.problems);
        using var pair = PictureRenderer.draw(stock.all.Single(picture => picture.name == "pair"), 1);
        Assert.Equal((new SKColor(255, 0, 0), new SKColor(0, 0, 255)), (pair.GetPixel(1, 2), pair.GetPixel(6, 2)));
    }

    [Theory]
    [InlineData("<use href='other.svg#a'/>", "there is no sheet \"other.svg\"")]
    [InlineData("<symbol id='a' viewBox='0 0 9 9'><text>A</text></symbol>", "<text>")]
    [InlineData("<symbol id='a' viewBox='0 0 9 9'/><symbol id='a' viewBox='0 0 9 9'/>", "two elements are called \"a\"")]
    [InlineData("<symbol id='a_b' viewBox='0 0 9 9'/>", "lower-case letters")]
    [InlineData("<symbol id='a' viewBox='0 0 9'/>", "viewBox takes 4 numbers")]
    [InlineData("<symbol", "character")]
    public void mistakes_are_told_with_file_and_line(string content, string message)
    {
        var problem = read("<svg xmlns='http://www.w3.org/2000/svg'>\n" + content + "</svg>").problems.First();
        Assert.Contains(message, problem.message);
        Assert.Equal(2, problem.line);
        Assert.Equal("content/art/test/sheet.svg", problem.file);
    }

    [Fact]
    public void a_paint_that_is_nowhere_is_told_when_the_pictures_are_packed()
    {
        read("<svg xmlns='http://www.w3.org/2000/svg'><symbol id='a' viewBox='0 0 9 9'><rect width='9' height='9' fill='url(#nowhere)'/></symbol></svg>");
        var problems = new List<Problem>();
        new PictureStep().plan(new ContentTree(_root), problems);
        Assert.Contains("nothing is called \"nowhere\"", Assert.Single(problems).message);
    }

    private PictureStock read(string svg)
    {
        string folder = Path.Combine(_root, "content", "art", "test");
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, "sheet.svg"), svg);
        return PictureStock.read(Path.Combine(_root, "content", "art"), _root);
    }
}
