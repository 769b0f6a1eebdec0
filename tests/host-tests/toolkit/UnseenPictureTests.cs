/*
 * Checks which pictures are released when nothing has shown them for a while. A package made by
 * hand loads each picture at once and notes its name in _asked, and the releaser notes what goes
 * in _released. A loader then leafs through four pages, with look() letting time pass after each.
 */
using System.Buffers.Binary;
using Tarlo.Host;
using Tarlo.Layout;
using Tarlo.Toolkit;

namespace Tarlo.Tests;

public class UnseenPictureTests : ToolkitTest
{
    private const int _side = 2048;

    private readonly List<string> _asked = [], _released = [];

    /// <summary>Leafs through an album: what was seen last may wait, older pages go, and one that is opened again is loaded again.</summary>
    [Fact]
    public void PicturesThatNothingShowsGoTheOldestFirst()
    {
        var album = new PackageLayout { name = "Album", id = "album000" };
        foreach (string name in (string[])["hidden", "ready", "kept", "1", "2", "3", "4"])
            album.items.Add(new ItemLayout { kind = ItemKind.Picture, id = name, name = name, file = name + ".png", width = _side, height = _side });
        UIPackage package = UIPackage.add(album, (name, _, _, item) =>
        {
            _asked.Add(name);
            item.setAsset(new Texture(name, png()));
        });
        package.getItem("kept")!.stays = true;
        package.getItem("kept")!.whenLoaded(static _ => { });
        // Three pictures are held in different ways: by an invisible image, by keepReady() and by
        // the stays flag. None of them may be released.
        var c = show<Component>("<component id='a'><image name='hidden' visible='false'/><loader name='page' at='0,0,10,10'/></component>");
        c.getChild("hidden")!.icon = "ui://Album/hidden";
        c.loadPictures();
        c.keepReady("ui://Album/ready");
        UIPackage.textureReleaser = picture => _released.Add(picture.name);
        try
        {
            foreach (string page in (string[])["1", "2", "3", "4"])
            {
                c.getChild("page")!.icon = "ui://Album/" + page;
                look();
            }
            // Sorting drops the order of release: only the set counts.
            Assert.Equal(["1", "2"], _released.Order());
            c.getChild("page")!.icon = "ui://Album/1";
            look();
            // Just page 1 is asked for twice, the second time because it had been released.
            Assert.Equal(["kept", "hidden", "ready", "1", "2", "3", "4", "1"], _asked);
            Assert.Equal("1", Stage.draw().commands[0].texture!.name);
        }
        finally
        {
            // The releaser is static and would reach into other tests.
            UIPackage.textureReleaser = null;
            UIPackage.remove("Album");
        }
    }

    /// <summary>Long enough to miss whatever isn't shown.</summary>
    private static void look()
    {
        // Drawing comes before the step, so the new page has been seen before the 15 seconds in
        // all begin to count.
        for (int i = 0; i < 3; i++)
        {
            Stage.draw();
            Stage.step(5000);
        }
    }

    private static byte[] png()
    {
        // Only the beginning of a PNG: width stands at byte 16 and height at byte 20, both
        // big-endian, and no image data follows.
        byte[] header = [0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A, 0, 0, 0, 13, 0x49, 0x48, 0x44, 0x52, 0, 0, 0, 0, 0, 0, 0, 0];
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(16), _side);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(20), _side);
        return header;
    }
}
