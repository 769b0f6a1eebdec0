using Tarlo.Layout;
using Tarlo.Toolkit;
using Texture = Tarlo.Host.Texture;

namespace Tarlo.Tests;

public class PageTests : ToolkitTest
{
    private static readonly byte[] _pngHeader = [0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A, 0, 0, 0, 13, 0x49, 0x48, 0x44, 0x52, 0, 0, 0, 4, 0, 0, 0, 4];

    [Fact]
    public void APageSetsWhatItSaysAndTheRestIsAsLaidOut()
    {
        var c = show<Component>("<component id='a'><controller name='s' pages='p,q'/><text name='t' at='1,2' text='here' alpha='0.5'/>"
            + "<page of='s:q'><set child='t' at='5,6' text='there' visible='false' alpha='1'/></page></component>");
        UIObject t = c.getChild("t")!;
        Controller s = c.getController("s")!;
        s.selectedPage = "q";
        Assert.Equal((5f, 6f, "there", 1f, false), (t.x, t.y, t.text, t.alpha, t.isShown));
        t.text = "changed";
        s.selectedPage = "p";
        Assert.Equal((1f, 2f, "here", 0.5f, true), (t.x, t.y, t.text, t.alpha, t.isShown));
        s.selectedPage = "q";
        Assert.Equal("changed", t.text);
    }

    [Fact]
    public void VisibleMeansThatAllControllersAgreeAndTheCodeToo()
    {
        var c = show<Component>("<component id='a'><controller name='a' pages='on,off'/><controller name='b' pages='on,off'/><graph name='g'/>"
            + "<page of='a:off'><set child='g' visible='false'/></page><page of='b:off'><set child='g' visible='false'/></page></component>");
        UIObject g = c.getChild("g")!;
        c.getController("a")!.selectedIndex = 1;
        c.getController("b")!.selectedIndex = 1;
        c.getController("a")!.selectedIndex = 0;
        Assert.False(g.isShown);
        c.getController("b")!.selectedIndex = 0;
        Assert.True(g.isShown);
        g.visible = false;
        Assert.False(g.isShown);
    }

    [Fact]
    public void TheSamePageIsNoChangeAndTheLastPageIsKnown()
    {
        var c = show<Component>("<component id='a'><controller name='s' pages='p,q,r'/></component>");
        Controller s = c.getController("s")!;
        int changes = 0;
        s.onChanged.add(_ =>
        {
            changes++;
            s.selectedIndex = 1;
        });
        s.selectedIndex = 1;
        s.selectedIndex = 1;
        s.selectedPage = "unknown";
        Assert.Equal((1, 1, 0), (changes, s.selectedIndex, s.previousIndex));
    }
    [Fact]
    public void APictureStaysUntilTheNextOneIsLoaded()
    {
        var asked = new Dictionary<string, PackageItem>();
        var pictures = new PackageLayout { name = "Pictures", id = "pictures" };
        pictures.items.Add(new ItemLayout { kind = ItemKind.Picture, id = "up", name = "up", width = 4, height = 4 });
        pictures.items.Add(new ItemLayout { kind = ItemKind.Picture, id = "down", name = "down", width = 4, height = 4 });
        UIPackage.add(pictures, (name, _, _, item) => asked[name] = item);
        UIObject image = show<Component>("<component id='a'><image name='i'/></component>").getChild("i")!;

        image.icon = "ui://Pictures/up";
        Assert.Null(getDrawnPicture());
        asked["up"].setAsset(new Texture("up", _pngHeader));
        Assert.Equal("up", getDrawnPicture());
        image.icon = "ui://Pictures/down";
        Assert.Equal("up", getDrawnPicture());
        asked["down"].setAsset(new Texture("down", _pngHeader));
        Assert.Equal("down", getDrawnPicture());
        image.icon = "";
        Assert.Null(getDrawnPicture());
    }

    [Fact]
    public void HiddenPicturesCanBeAskedForBeforeTheyAreSeen()
    {
        var asked = new List<string>();
        var pictures = new PackageLayout { name = "Hidden", id = "hidden" };
        pictures.items.Add(new ItemLayout { kind = ItemKind.Picture, id = "page", name = "page", width = 4, height = 4 });
        UIPackage.add(pictures, (name, _, _, _) => asked.Add(name));
        var town = show<Component>("<component id='a'><image name='i' visible='false'/></component>");
        town.getChild("i")!.icon = "ui://Hidden/page";
        Stage.draw();
        Assert.Empty(asked);
        town.loadPictures();
        Assert.Equal(["page"], asked);
    }

    private static string? getDrawnPicture()
    {
        DrawList drawn = Stage.draw();
        return drawn.commandCount == 0 ? null : drawn.commands[0].texture?.name;
    }
}
