using Tarlo.Host;
using Tarlo.Packer.Shipping;

namespace Tarlo.Tests;

/// <summary>A player who has played a while, with an update that their game has fetched, and the package that it came with.</summary>
public sealed class KeptWorld : IDisposable
{
    public const int videos = 77;
    public const float volume = 0.25f;
    public const string bundle = "bundles/effects.bundle", inBundle = "effects/heal.prefab", font = "fonts/vaultkin-digits.otf";

    /// <summary>What the update changes.</summary>
    public static readonly string[] updated = [TarloGlobal.bundleInfoPath, bundle, font];

    private readonly string _root = Directory.CreateTempSubdirectory("kept").FullName;

    public KeptWorld()
    {
        copy(RunningGame.packed, package);
        writeLists(package, makeList(package, 1, ResourceSaveStateType.None));
        copy(package, update);
        foreach (string name in updated)
            File.WriteAllBytes(update + "/" + name, change(name, File.ReadAllBytes(package + "/" + name)));
        writeLists(update, makeList(update, 2, ResourceSaveStateType.None));

        string first = _root + "/first";
        offer(first + "/resource");
        File.WriteAllBytes(first + "/resource/" + TarloGlobal.versionInfoPath, makeList(update, 2, ResourceSaveStateType.Downloaded));
        using (var game = new RunningGame(first, package).enter())
        {
            GPlayer.data.user.adData.recordData.totalCount = videos;
            MainC.audio.musicVolume = volume;
            game.host.frame();
        }
        // The second start makes the copies of a good start.
        using (new RunningGame(first, package).enter())
            Assert.Equal(2, ResourceInfoControl.getVersion()!.resourceVersion);
    }

    public string package => _root + "/package";

    private string update => _root + "/update";

    /// <summary>The player's folder, as new.</summary>
    public string makeData(bool hasUpdate = true)
    {
        string data = _root + "/data";
        if (Directory.Exists(data))
            Directory.Delete(data, true);
        copy(_root + "/first", data);
        if (!hasUpdate)
            Directory.Delete(data + "/resource", true);
        return data;
    }

    /// <summary>Offers the update as a content server does, and answers the folder for this system.</summary>
    public string publish(string server)
    {
        string offered = $"{server}/{LocalSetting.channel}/{PlatformId.nameOf(PlatformId.current)}";
        offer(offered + "/resource_2");
        byte[] client = ResourceLists.writeClientVersion(new Versions { resourceVersion = 2 });
        File.WriteAllText(offered + "/" + FileDigests.LIST, FileDigests.describe(TarloGlobal.clientVersionPath, client));
        File.WriteAllBytes(offered + "/" + TarloGlobal.clientVersionPath, client);
        return offered;
    }

    public void Dispose() => Directory.Delete(_root, true);

    private void offer(string folder)
    {
        foreach (string name in (string[])[TarloGlobal.versionInfoPath, FileDigests.LIST, .. updated])
        {
            Directory.CreateDirectory(Path.GetDirectoryName(folder + "/" + name)!);
            File.Copy(update + "/" + name, folder + "/" + name);
        }
    }

    /// <summary>Another file that does the same: none of them is read to its last byte.</summary>
    private static byte[] change(string name, byte[] bytes)
    {
        byte[] changed = [.. bytes, 0];
        if (name == bundle)
            BundleSeal.write(changed, (int)TarloSetting.encryptHeadLen);
        return changed;
    }

    /// <summary>A release's list, in which the updated files have its version and this state.</summary>
    private static byte[] makeList(string folder, int version, int state)
    {
        VersionSaveData list = VersionSaveData.read(new BytesReadStream(File.ReadAllBytes(RunningGame.packed + "/" + TarloGlobal.versionInfoPath)))!;
        (list.isRelease, list.resourceVersion) = (true, version);
        foreach (ResourceSaveData file in list.resourceDic)
        {
            file.size = (int)new FileInfo(folder + "/" + file.name).Length;
            (file.version, file.state) = updated.Contains(file.name) ? (version, state) : (1, state == ResourceSaveStateType.None ? state : ResourceSaveStateType.StreamingAssetsReady);
        }
        var stream = new BytesWriteStream();
        list.write(stream);
        return stream.getByteArray();
    }

    private static void writeLists(string folder, byte[] list)
    {
        File.WriteAllBytes(folder + "/" + TarloGlobal.versionInfoPath, list);
        IEnumerable<string> names = Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Select(path => Path.GetRelativePath(folder, path).Replace('\\', '/'));
        File.WriteAllText(folder + "/" + FileDigests.LIST, FileDigests.describe(folder, names.Where(name => name != FileDigests.LIST)));
    }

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
