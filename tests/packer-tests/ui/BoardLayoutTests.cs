using System.Xml.Linq;
using Tarlo.Packer;

namespace Tarlo.Tests;

/// <summary>The boards of the game itself: each is laid out by hand, and together they look like one.</summary>
public class BoardLayoutTests
{
    private const int _frameTop = 40;

    [Fact]
    public void TheCloseButtonSitsOnTheSameCornerOfEveryBoard()
    {
        var places = new Dictionary<string, (int fromRight, int fromTop)>();
        foreach (string file in Directory.EnumerateFiles(Path.Combine(ContentTree.findRoot(AppContext.BaseDirectory)!, "content", "ui"), "*.xml", SearchOption.AllDirectories))
        {
            var parts = XDocument.Load(file).Root!.Elements().ToList();
            if (parts.Find(part => (string?)part.Attribute("of") == "Common/Close1Btn") is not { } button)
                continue;
            // A banner is drawn with the board's upper edge, and a frame begins below its plaque.
            int[] board = numbers(parts.Find(part => (string?)part.Attribute("name") == "titleBgLoader" && numbers(part) is [0, 0, > 500, _])
                ?? parts.First(part => (string?)part.Attribute("of") == "Common/BoardFrame" || (string?)part.Attribute("file") == "Common/panel-board"));
            bool hasPlaque = parts.Exists(part => (string?)part.Attribute("of") == "Common/BoardFrame");
            places[Path.GetFileName(file)] = (board[0] + board[2] - numbers(button)[0], numbers(button)[1] - board[1] - (hasPlaque ? _frameTop : 0));
        }

        Assert.NotEmpty(places);
        Assert.All(places, place => Assert.Equal((55, -28), place.Value));
    }

    private static int[] numbers(XElement part) => Array.ConvertAll(((string)part.Attribute("at")!).Split(','), int.Parse);
}
