using System.Buffers.Binary;
using System.Net;
using Tarlo.Layout;
using Tarlo.Toolkit;

namespace Tarlo.Tests;

public sealed class TextAndPictureTests : IDisposable
{
    private static readonly byte[] png = Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPhfDwAChwGA60e6kgAAAABJRU5ErkJggg==");

    private readonly RunningUI _ui = new();

    public void Dispose() => _ui.Dispose();

    [Fact]
    public void ATextIsTranslatedFilledAndFollowsTheLanguage()
    {
        string language = "甲";
        FGUIControl.getlanguage = text => text == "key" ? language + "$1" : null;
        var field = new FGUITextField { name = "f", text = "key" };
        field.setTextParams("5");
        Assert.Equal("甲5", field.text);
        Assert.Empty(_ui.log.errors);
        field.setTextParams("5", "6");
        Assert.Contains("设置参数个数错误 name:f", Assert.Single(_ui.log.errors));

        language = "乙";
        GameC.player.dispatch(EnumCommonEvent.refreshLanguage, new object());
        Assert.Equal("乙5", field.text);
        field.Dispose();
        language = "丙";
        GameC.player.dispatch(EnumCommonEvent.refreshLanguage, new object());
        Assert.Equal("乙5", field.text);
        Assert.Equal("plain", new FGUITextField { text = "plain" }.text);
    }

    [Fact]
    public void OnlyTheLatestPictureIsShownAndEachReferenceGoesBack()
    {
        _ui.ship("a.png", png);
        _ui.ship("ab.png", png);
        var loader = new FGUILoader { url = "ab.png" };
        loader.url = "a.png";
        Assert.Null(loader.texture);
        _ui.run(50);
        Assert.Equal("a.png", loader.texture!.name);
        Assert.Equal((1, 0), (LoadControl.getRefCount("a.png"), LoadControl.getRefCount("ab.png")));

        loader.url = "ab.png";
        loader.url = "";
        _ui.run(50);
        Assert.Null(loader.texture);
        loader.url = "ab.png";
        loader.Dispose();
        _ui.run(50);
        Assert.Equal((0, 0), (LoadControl.getRefCount("a.png"), LoadControl.getRefCount("ab.png")));
    }

    [Fact]
    public void APictureThatCoversItsPlaceStaysInIt()
    {
        _ui.ship("wide.png", ofWidth(99));
        var loader = new FGUILoader { fit = FitMode.Cover, align = AlignX.Center, url = "wide.png" };
        loader.setSize(10, 10);
        Stage.root.addChild(loader);
        _ui.run(50);
        DrawList drawn = Stage.draw();
        Assert.Equal(4, drawn.vertexCount);
        Assert.All(drawn.vertices[..4], corner => Assert.InRange(corner.x, 0, 10));
    }

    [Fact]
    public async Task APictureComesFromTheNetworkAndGoesWithItsAddress()
    {
        using HttpListener listener = LocalServer.start(out string address);
        Task serving = Task.Run(async () =>
        {
            HttpListenerContext context = await listener.GetContextAsync();
            context.Response.OutputStream.Write(png);
            context.Response.Close();
        });
        var loader = new FGUILoader();
        loader.url = address + "head.png?key=1";
        while (loader.texture == null)
        {
            _ui.host.frame(1);
            await Task.Yield();
        }
        await serving;
        Assert.Equal(1, loader.texture.width);
        var picture = loader.texture;
        loader.url = "";
        Assert.True(picture.released);
        Assert.False(FGUILoader.isStartWithHTTP("http://"));
    }

    [Fact]
    public async Task AFlungListEndsWithEachCellsOwnPicture()
    {
        const int cells = 200;
        using HttpListener listener = LocalServer.start(out string address);
        _ = Task.Run(async () =>
        {
            var random = new Random(1);
            while (listener.IsListening)
            {
                HttpListenerContext context = await listener.GetContextAsync();
                int wait = random.Next(40);
                _ = Task.Run(async () =>
                {
                    // Late, and in no order.
                    await Task.Delay(wait);
                    context.Response.OutputStream.Write(ofWidth(int.Parse(context.Request.Url!.AbsolutePath[1..])));
                    context.Response.Close();
                });
            }
        });
        for (int i = 1; i < cells; i += 2)
            _ui.ship(i + ".png", ofWidth(i));
        _ui.pack("Long", [],
            ("Cell", "<component view='false' size='100,50'><loader name='face' at='0,0,50,50'/></component>"),
            ("Rows", "<component view='false' size='100,400'><list name='list' at='0,0,100,400' item='Cell' flow='column' scroll='vertical'/></component>"));
        bool isLoaded = false;
        FGUIResLoader.loadPackageRes("Long", isRead => isLoaded = isRead);
        _ui.run(50);
        Assert.True(isLoaded);
        var rows = UIFactory.create("Long", "Rows")!;
        Stage.root.addChild(rows);
        var list = (ListView)rows.getChild("list")!;
        list.setVirtual();
        list.itemRenderer = (index, cell) => faceOf(cell).url = index % 2 == 0 ? address + index : index + ".png";
        list.numItems = cells;

        var flings = new Random(2);
        for (int i = 0; i < 40; i++)
        {
            list.scrollToView(flings.Next(cells));
            _ui.run(16);
            await Task.Delay(3);
        }
        for (int i = 0; i < 200 && !list.children.All(isRight); i++)
        {
            _ui.run(16);
            await Task.Delay(10);
        }
        Assert.All(list.children, cell => Assert.True(isRight(cell), $"cell {list.itemIndexOf(cell)} shows {faceOf(cell).texture?.width}"));
        Assert.InRange(list.children.Count, 8, 30);

        static FGUILoader faceOf(UIObject cell) => (FGUILoader)((Component)cell).getChild("face")!;

        bool isRight(UIObject cell) => faceOf(cell).texture?.width == list.itemIndexOf(cell) + 1;
    }

    /// <summary>A picture whose width tells its number.</summary>
    private static byte[] ofWidth(int number)
    {
        byte[] bytes = [.. png];
        BinaryPrimitives.WriteInt32BigEndian(bytes.AsSpan(16), number + 1);
        return bytes;
    }
}
