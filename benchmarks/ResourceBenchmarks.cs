/*
 * Measures resources in three places: reading many small ones, keeping loaded ones through a
 * frame, and signing a large upload. ResourceReading writes the same bytes as one bundle and as
 * single files into a temporary folder, which its cleanup deletes. ResourceFrame varies only the
 * number of loaded resources, so the difference between its rows is what they cost per frame.
 */
using System.Security.Cryptography;
using BenchmarkDotNet.Attributes;
using Tarlo.Arena;
using Tarlo.Host;
using TarloEngine;

namespace Tarlo.Benchmarks;

/// <summary>500 small pictures out of one bundle, against the same as files of their own.</summary>
[Config(typeof(SideBySide))]
public class ResourceReading
{
    private const int _count = 500;
    private readonly string _folder = Directory.CreateTempSubdirectory("assets").FullName;
    private Machine _machine = null!;

    [GlobalSetup]
    public void setUp()
    {
        _machine = new HeadlessMachine().machine;
        // ToList matters: a lazy sequence would draw new random bytes for the second pass, and the
        // files would differ from the bundle. Together they hold 500 times 2,000 bytes, 1,000,000.
        var assets = Enumerable.Range(0, _count).Select(i => (name: $"{i}.bin", kind: AssetKind.Bytes, bytes: RandomNumberGenerator.GetBytes(2000))).ToList();
        File.WriteAllBytes(_folder + "/all.bundle", BundleFormat.write(assets));
        foreach (var (name, _, bytes) in assets)
            File.WriteAllBytes(_folder + "/" + name, bytes);
    }

    [GlobalCleanup]
    public void end() => Directory.Delete(_folder, true);

    [Benchmark]
    public int bundle()
    {
        Pending<Bundle> opening = _machine.bundles.openFile(_folder + "/all.bundle", 0);
        // The opening is pending until the machine has run a frame, so the result may only be read
        // after this.
        _machine.frame();
        Bundle bundle = opening.result!;
        int sum = 0;
        for (int i = 0; i < _count; i++)
            sum += ((DataAsset)bundle.load($"{i}.bin")!).bytes.Length;
        // Lets the next invocation open the bundle from the file again.
        bundle.unload(true);
        return sum;
    }

    [Benchmark(Baseline = true)]
    public int files()
    {
        int sum = 0;
        for (int i = 0; i < _count; i++)
            sum += File.ReadAllBytes(_folder + $"/{i}.bin").Length;
        return sum;
    }
}

/// <summary>A frame of the whole game while 2,000 loaded resources rest, against one with none.</summary>
[Config(typeof(SideBySide))]
public class ResourceFrame
{
    private ArenaGame _game = null!;

    [Params(0, 2000)]
    public int resting;

    [GlobalSetup]
    public void setUp()
    {
        _game = new ArenaGame();
        for (int i = 0; i < resting; i++)
            LoadControl.loadOne($"unknown/{i}.png", null);
        // Lets the game run for a second, so that the loading is not still going on in the
        // measured frames.
        _game.pass(TimeSpan.FromSeconds(1));
    }

    [GlobalCleanup]
    public void end() => _game.Dispose();

    /// <summary>
    /// A delay of 0 runs the frame's work without moving time on, so the resources stay at the same
    /// age however often this is called.
    /// </summary>
    [Benchmark]
    public void frame() => TimeDriver.instance.tick(0);
}

/// <summary>The signed header of a large upload, against the digest of its body alone.</summary>
[Config(typeof(SideBySide))]
public class ResourceSigning
{
    private readonly string _body = new('x', 200_000);

    [Benchmark]
    public string header() => new CloudHeader { uid = "1", did = "device", ts = "1767600000", rd = "77" }.signatureOf(_body, 60417283);

    [Benchmark(Baseline = true)]
    public string digest() => StringUtils.md5(_body);
}
