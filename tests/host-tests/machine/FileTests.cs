using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Tarlo.Host;

namespace Tarlo.Tests;

public class FileTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void missing_and_unreadable_are_two_answers()
    {
        Assert.Equal(FileState.Missing, WholeFile.read(_folder + "/no/file", out _, out _));
        Assert.Equal(FileState.Failed, WholeFile.read(_folder, out _, out string error));
        Assert.NotEqual("", error);
    }

    [Fact]
    public void a_write_that_fails_leaves_the_old_file_and_no_rest()
    {
        string path = _folder + "/deep/save.bin";
        Assert.Equal(FileState.Done, WholeFile.write(path, "old"u8, out _));
        Directory.CreateDirectory(path + ".tmp");
        Assert.Equal(FileState.Failed, WholeFile.write(path, "new"u8, out _));
        Assert.Equal("old", File.ReadAllText(path));
    }

    [Fact]
    public void preferences_outlive_the_program_and_a_broken_file_is_kept_aside()
    {
        string path = _folder + "/preferences.json";
        new Preferences(path).setText("name", "灵");
        Assert.Equal("灵", new Preferences(path).getText("name"));
        File.WriteAllText(path, "{ half");
        var preferences = new Preferences(path);
        Assert.Equal("灵", preferences.getText("name"));
        preferences.setText("name", "石");
        Assert.Equal("{ half", File.ReadAllText(path + ".bad"));
    }

    [Fact]
    public void a_bundle_gives_its_assets_and_takes_them_back()
    {
        using var host = new HeadlessMachine();
        byte[] container = BundleFormat.write([("Assets/B.txt", AssetKind.Bytes, Encoding.UTF8.GetBytes("b")), ("assets/a.xml", AssetKind.Xml, Encoding.UTF8.GetBytes("<a/>"))]);
        string path = _folder + "/common.bundle";
        File.WriteAllBytes(path, [.. new byte[100], .. container]);
        var opening = host.machine.bundles.openFile(path, 100);
        Assert.False(opening.done);
        host.frame();
        var bundle = opening.result!;
        Assert.Same(bundle, host.machine.bundles.find("common.bundle"));
        var asset = (DataAsset)bundle.load("assets/b.txt")!;
        var again = bundle.loadAsync("assets/b.txt");
        Assert.Same(asset, again.result);
        Assert.Equal("<a/>", ((XmlAsset)bundle.load("assets/a.xml")!).text);
        Assert.Null(bundle.load("assets/c"));
        bundle.unload(true);
        Assert.True(asset.released);
        Assert.Null(host.machine.bundles.find("common.bundle"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    [InlineData(-1)]
    public void a_damaged_bundle_opens_as_nothing(int kept)
    {
        var errors = new StringWriter();
        using var host = new HeadlessMachine(console: new HostConsole(TextWriter.Null, errors));
        byte[] container = BundleFormat.write([("a", AssetKind.Bytes, new byte[50])]);
        var opening = host.machine.bundles.openBytes("x", container[..(kept < 0 ? container.Length - 1 : kept)], 0);
        host.frame();
        Assert.True(opening.done);
        Assert.Null(opening.result);
        Assert.Contains("x: ", errors.ToString());
    }

    [Fact]
    public void a_bundle_with_a_scrambled_directory_opens_as_nothing()
    {
        using var host = new HeadlessMachine(console: new HostConsole(TextWriter.Null, TextWriter.Null));
        byte[] container = BundleFormat.write([("a", AssetKind.Bytes, new byte[50])]);
        // The length of the first name, after the head and the number of assets.
        container.AsSpan(12, 5).Fill(0xFF);
        var opening = host.machine.bundles.openBytes("x", container, 0);
        host.frame();
        Assert.True(opening.done);
        Assert.Null(opening.result);
    }

    [Fact]
    public async Task an_answer_that_cannot_be_unpacked_ends_with_an_error()
    {
        using Transfer transfer = await receiveZipped("this was never zipped"u8.ToArray(), long.MaxValue);
        Assert.NotNull(transfer.error);
    }

    [Fact]
    public async Task a_small_answer_that_unpacks_to_more_than_allowed_is_left_at_that()
    {
        const int limit = 1 << 20;
        var zipped = new MemoryStream();
        using (var zip = new GZipStream(zipped, CompressionLevel.Fastest, true))
            for (int i = 0; i < 64; i++)
                zip.Write(new byte[limit]);
        using Transfer transfer = await receiveZipped(zipped.ToArray(), limit);
        Assert.NotNull(transfer.error);
        Assert.InRange(transfer.bytesReceived, 1, 2 * limit);
        Assert.Empty(transfer.bytes);
    }

    private static async Task<Transfer> receiveZipped(byte[] body, long limit)
    {
        using var host = new HeadlessMachine(waitsForReplies: true);
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        Task answering = Task.Run(() =>
        {
            using TcpClient client = listener.AcceptTcpClient();
            using NetworkStream stream = client.GetStream();
            using var request = new StreamReader(stream);
            while (request.ReadLine() is { Length: > 0 }) { }
            try
            {
                stream.Write(Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Encoding: gzip\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n"));
                stream.Write(body);
            }
            catch (IOException)
            {
                // The other side has heard enough.
            }
        });
        Transfer transfer = Transfer.start($"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}/", limit: limit);
        await answering;
        Assert.True(transfer.done);
        return transfer;
    }

    [Fact]
    public void a_local_file_is_transferred_by_its_address_as_it_stands()
    {
        using var host = new HeadlessMachine();
        File.WriteAllText(_folder + "/a %20b", "text");
        using var transfer = Transfer.start("file:///" + _folder + "/a %20b");
        Assert.True(transfer.done);
        Assert.Equal("text", transfer.text);
        Assert.NotNull(Transfer.start("file:///" + _folder + "/none").error);
        Assert.NotNull(Transfer.startForeign("file:///" + _folder + "/a %20b", 10).error);
    }
}
