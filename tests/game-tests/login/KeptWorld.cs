using Tarlo.Host;

namespace Tarlo.Tests;

/// <summary>A player who has played a while, with an update that their game has fetched, and the package that it came with.</summary>
public sealed class KeptWorld : IDisposable
{
    public const int videos = 77;
    public const float volume = 0.25f;
    public const string bundle = "bundles/effects.bundle", inBundle = "effects/heal.prefab", font = "fonts/vaultkin-digits.otf";

    private static readonly string[] _updated = [TarloGlobal.bundleInfoPath, bundle, font];

    private readonly string _root = Directory.CreateTempSubdirectory("kept").FullName;

    public KeptWorld()
    {
        copy(RunningGame.packed, package);
        File.WriteAllBytes(package + "/" + TarloGlobal.versionInfoPath, makeList(1));
        string[] shipped = [.. Directory.GetFiles(package, "*", SearchOption.AllDirectories).Select(path => Path.GetRelativePath(package, path)).Where(name => name != FileDigests.LIST)];
        File.WriteAllText(package + "/" + FileDigests.LIST, FileDigests.describe(package, shipped));
        keep(_root + "/first/resource/" + TarloGlobal.versionInfoPath, makeList(2));
        keep(_root + "/first/resource/" + FileDigests.LIST, File.ReadAllBytes(package + "/" + FileDigests.LIST));
        foreach (string name in _updated)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(_root + "/first/resource/" + name)!);
            File.Copy(package + "/" + name, _root + "/first/resource/" + name);
        }
        using var game = new RunningGame(_root + "/first", package);
        game.enter();
        GPlayer.data.user.adData.recordData.totalCount = videos;
        MainC.audio.musicVolume = volume;
        game.host.frame();
        // The second start makes the copies of a good start.
        game.Dispose();
        using var again = new RunningGame(_root + "/first", package);
        again.enter();
        Assert.Equal(2, ResourceInfoControl.getVersion()!.resourceVersion);
    }

    public string package => _root + "/package";

    /// <summary>The player's folder, as new.</summary>
    public string makeData()
    {
        string data = _root + "/data";
        if (Directory.Exists(data))
            Directory.Delete(data, true);
        copy(_root + "/first", data);
        return data;
    }

    public void Dispose() => Directory.Delete(_root, true);

    /// <summary>A release's list: with version 2, some files are a fetched update.</summary>
    private static byte[] makeList(int version)
    {
        VersionSaveData list = VersionSaveData.read(new BytesReadStream(File.ReadAllBytes(RunningGame.packed + "/" + TarloGlobal.versionInfoPath)))!;
        (list.isRelease, list.resourceVersion) = (true, version);
        foreach (ResourceSaveData file in list.resourceDic)
            (file.version, file.state) = version > 1 && _updated.Contains(file.name) ? (version, ResourceSaveStateType.Downloaded) : (1, ResourceSaveStateType.StreamingAssetsReady);
        var stream = new BytesWriteStream();
        list.write(stream);
        return stream.getByteArray();
    }

    private static void keep(string path, byte[] bytes) => Assert.Equal(FileState.Done, new KeptFile(path, _ => true).write(bytes, out _));

    private static void copy(string from, string to)
    {
        foreach (string source in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            string target = Path.Combine(to, Path.GetRelativePath(from, source));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(source, target);
        }
    }
}
