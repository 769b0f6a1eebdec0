using System.Net;
using System.Text;
using Tarlo.Host;
using Tarlo.Packer.Shipping;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>Published files and the games that fetch them.</summary>
public class UpdateTests : IDisposable
{
    private readonly ShippedWorld _world = new();
    private readonly string _server = Directory.CreateTempSubdirectory("cdn").FullName;

    public void Dispose()
    {
        _world.Dispose();
        Directory.Delete(_server, true);
    }

    private string publish()
    {
        var log = new StringWriter();
        new Shipment(_world.content).publish(_server, log);
        return log.ToString();
    }

    /// <summary>What somebody gets who is given the game as it is now.</summary>
    private string release(string name)
    {
        string package = _server + "/" + name;
        foreach (string file in Directory.GetFiles(_world.content.package, "*", SearchOption.AllDirectories))
        {
            string target = Path.Combine(package, Path.GetRelativePath(_world.content.package, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target);
        }
        new Shipment(_world.content).writeRelease(package);
        return package;
    }

    private static string[] stored(string data) => Directory.Exists(data + "/resource")
        ? [.. Directory.GetFiles(data + "/resource", "*", SearchOption.AllDirectories).Select(Path.GetFileName).Order()!]
        : [];

    private void update(int version = 2)
    {
        VersionSaveData? remote = null;
        ResourceInfoControl.loadCDNVersion(version, list => remote = list);
        wait(() => remote != null);
        ResourceInfoControl.mergeVersion(remote!);
        Assert.True(ResourceInfoControl.preDownLoad() > 0);
        bool isOver = false;
        ResourceInfoControl.doDownload(() => isOver = true);
        wait(() => isOver);
    }

    private void wait(Func<bool> condition)
    {
        for (int i = 0; i < 5000 && !condition(); i++)
        {
            _world.host.frame();
            Thread.Sleep(1);
        }
        Assert.True(condition(), string.Join('\n', _world.log.errors));
    }

    [Fact]
    public void AnOlderGameFetchesOnlyWhatHasChanged()
    {
        Assert.Contains("version 1", publish());
        Assert.Contains("nothing that updates bring has changed", publish());
        string old = release("old");
        _world.change(ShippedWorld.moon);
        Assert.Equal(["bundles/ui-two.bundle"], _world.ship());
        Assert.Contains("version 2", publish());

        _world.start(old, "file:///" + _server);
        update();
        Assert.Equal(["ui-two.bundle"], stored(_world.data).Where(name => name.EndsWith(".bundle", StringComparison.Ordinal)));
        Assert.IsType<Texture>(_world.load(ShippedWorld.moon));
        _world.stop();

        // The next start knows what it has.
        _world.start(old, "file:///" + _server);
        Assert.Equal((2, 0), (ResourceInfoControl.getVersion()!.resourceVersion, ResourceInfoControl.preDownLoad()));
        Assert.IsType<Texture>(_world.load(ShippedWorld.moon));
    }

    /// <summary>Told until the program's version is raised, and told again when they change once more.</summary>
    [Fact]
    public void ChangedTablesAskForANewPackage()
    {
        const string told = "players need a new package";
        void change(string tables)
        {
            _world.write("config.bin", Encoding.UTF8.GetBytes(tables));
            _world.ship();
        }

        void raise()
        {
            Versions versions = Versions.read(_world.content.versions);
            versions.appVersion++;
            versions.write(_world.content.versions);
        }

        change("one");
        Assert.DoesNotContain(told, publish());
        change("two");
        Assert.Contains(told, publish());
        Assert.Contains(told, publish());
        raise();
        string raised = publish();
        Assert.DoesNotContain(told, raised);
        Assert.Contains("before appVersion 2", raised);
        raise();
        Assert.DoesNotContain(told, publish());
        change("three");
        Assert.Contains(told, publish());
        // Players have the number all the same.
        File.Delete(_world.content.versions);
        Assert.Contains("now 3", publish());
    }

    [Fact]
    public void APublicationThatBrokeOffLeavesNoOldFilesToTheNext()
    {
        publish();
        string last = $"{_server}/{_world.content.channel}/{PlatformId.nameOf(PlatformId.MacOS)}";
        Directory.Delete(last, true);
        File.WriteAllText(last, "in the way");
        _world.change(ShippedWorld.moon);
        _world.ship();
        Assert.ThrowsAny<IOException>(publish);

        File.Delete(last);
        _world.write(ShippedWorld.moon, [1, 2, 3]);
        _world.ship();
        publish();
        const string bundle = "bundles/ui-two.bundle";
        string offered = $"{_server}/{_world.content.channel}/{PlatformId.nameOf(PlatformId.current)}/resource_{Versions.read(_world.content.versions).files[bundle]}/{bundle}";
        Assert.Equal(File.ReadAllBytes(_world.content.package + "/" + bundle), File.ReadAllBytes(offered));
    }

    /// <summary>Whoever has a bad update gets the next one, also when it is taken back together with its number, or the numbers are lost.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NoNumberIsGivenTwice(bool isLost)
    {
        publish();
        string old = release("old"), versions = _world.content.versions, before = File.ReadAllText(versions);
        byte[] good = File.ReadAllBytes(Path.Combine(_world.content.staging, ShippedWorld.moon));
        _world.write(ShippedWorld.moon, [1, 2, 3]);
        _world.ship();
        Assert.Contains("version 2", publish());
        _world.start(old, "file:///" + _server);
        update();
        Assert.Null(_world.load(ShippedWorld.moon));
        _world.stop();

        if (isLost)
            File.Delete(versions);
        else
            File.WriteAllText(versions, before);
        _world.write(ShippedWorld.moon, good);
        _world.ship();
        Assert.Contains("version 3", publish());
        Assert.Contains("nothing", publish());
        _world.start(old, "file:///" + _server);
        ResourceInfoControl.loadCDNVersion(3, ResourceInfoControl.mergeVersion!);
        wait(() => ResourceInfoControl.getVersion()!.resourceVersion == 3);
        Assert.IsType<Texture>(_world.load(ShippedWorld.moon));
    }

    /// <summary>Games made between two publications have the same number, and their files are others.</summary>
    [Fact]
    public void AnotherGameOverTheSameDataBringsItsOwnFiles()
    {
        const string sun = "automatic_fgui_texture/One/One_sun.png";
        _world.start(release("first"));
        _world.stop();
        _world.write(sun, File.ReadAllBytes(Path.Combine(_world.content.staging, ShippedWorld.star)));
        _world.ship();
        string second = release("second");
        for (int start = 0; start < 2; start++)
        {
            _world.start(second);
            Assert.Equal(0, ResourceInfoControl.preDownLoad());
            Assert.IsType<Texture>(_world.load(sun));
            _world.stop();
        }
    }

    [Fact]
    public void DamagedFilesComeBackFromTheServer()
    {
        publish();
        string package = release("package"), bundle = package + "/bundles/ui-one.bundle";
        File.WriteAllBytes(bundle, File.ReadAllBytes(bundle)[..200]);
        _world.start(package, "file:///" + _server);
        Assert.IsType<Texture>(_world.load(ShippedWorld.star));
        _world.stop();

        File.Delete(_world.data + "/resource/bundles/ui-one.bundle");
        _world.start(package, "file:///" + _server);
        Assert.IsType<Texture>(_world.load(ShippedWorld.star));
        Assert.Contains("ui-one.bundle", stored(_world.data));
    }

    /// <summary>Who has built the game and then gets it from a friend: the local list is older than digests, and counts its versions by itself.</summary>
    [Fact]
    public void AReleaseTakesOverFromALocalPackage()
    {
        _world.start();
        _world.stop();
        File.Delete(_world.data + "/resource/files.txt");
        File.Delete(_world.data + "/resource/files.txt.copy");
        _world.write(ShippedWorld.moon, [.. File.ReadAllBytes(Path.Combine(_world.content.staging, ShippedWorld.moon)), 0, 0]);
        _world.write("effects/another.prefab", "[]"u8.ToArray());
        _world.ship();
        _world.start(release("new"));
        Assert.IsType<Texture>(_world.load(ShippedWorld.moon));
        Assert.Empty(_world.log.errors);
    }

    /// <summary>One byte in the middle is wrong: its size alone doesn't tell.</summary>
    [Fact]
    public void ADamagedDownloadIsNeverKept()
    {
        publish();
        string old = release("old");
        _world.change(ShippedWorld.moon);
        _world.ship();
        publish();
        string offered = $"{_server}/{_world.content.channel}/{PlatformId.nameOf(PlatformId.current)}/resource_2/bundles/ui-two.bundle";
        byte[] whole = File.ReadAllBytes(offered);
        spoil(offered);

        _world.start(old, "file:///" + _server);
        VersionSaveData? remote = null;
        ResourceInfoControl.loadCDNVersion(2, list => remote = list);
        wait(() => remote != null);
        ResourceInfoControl.mergeVersion(remote!);
        ResourceInfoControl.preDownLoad();
        bool isOver = false;
        ResourceInfoControl.doDownload(() => isOver = true);
        _world.host.run(10_000);
        Assert.False(isOver);
        File.WriteAllBytes(offered, whole);
        wait(() => isOver);
        _world.stop();

        // Damaged later, on the player's disk: fetched again.
        spoil(_world.data + "/resource/bundles/ui-two.bundle");
        _world.start(old, "file:///" + _server);
        Assert.IsType<Texture>(_world.load(ShippedWorld.moon));
        Assert.Equal(whole, File.ReadAllBytes(_world.data + "/resource/bundles/ui-two.bundle")[^whole.Length..]);
    }

    private static void spoil(string path)
    {
        byte[] bytes = File.ReadAllBytes(path);
        bytes[^20] ^= 0x40;
        File.WriteAllBytes(path, bytes);
    }

    /// <summary>A shut door opens on a finished screen, however slowly its pictures come; but not never, when they can't.</summary>
    [Fact]
    public async Task TheDoorWaitsForAPictureOnItsWayAndForNoneThatCantCome()
    {
        publish();
        string old = release("old");
        _world.change(ShippedWorld.moon);
        _world.ship();
        publish();
        using HttpListener server = LocalServer.start(out string address);
        _world.start(old, "file:///" + _server);
        VersionSaveData? remote = null;
        ResourceInfoControl.loadCDNVersion(2, list => remote = list);
        wait(() => remote != null);
        ResourceInfoControl.mergeVersion(remote!);
        TarloGlobal.cdnSourcePath = address[..^1];

        bool isOpen = false;
        LoadControl.loadOne(ShippedWorld.moon, null);
        GFGUIUtils.whenAllIsThere(() => isOpen = true);
        _world.host.run(5000);
        Assert.False(isOpen);
        HttpListenerContext asked = await server.GetContextAsync();
        asked.Response.Abort();
        wait(() => isOpen);
        Assert.Null(LoadControl.getResource(ShippedWorld.moon));
    }
}
