using Tarlo.Packer;

namespace Tarlo.Tests;

public class StockTests
{
    [Fact]
    public void every_picture_of_the_game_shows_something()
    {
        var content = new ContentTree(ContentTree.findRoot(AppContext.BaseDirectory)!);
        var empty = content.pictures.Value.all.AsParallel().Where(picture =>
        {
            using var bitmap = PictureRenderer.draw(picture, 0.25f);
            return bitmap.Pixels.All(pixel => pixel.Alpha == 0);
        }).Select(picture => picture.file + " " + picture.name).ToList();
        Assert.Empty(empty);
        Assert.Empty(content.pictures.Value.problems);
    }
}
