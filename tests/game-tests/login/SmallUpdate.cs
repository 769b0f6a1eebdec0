/*
 * Makes the folders from which tests start and update the game. release copies the packed game and
 * writes its lists as version 1; publish lays out a later version as a content server offers it;
 * write makes just the version's folder. In all of them the files have to be in place before the
 * lists, because makeList reads their sizes and writeLists their digests from the disk.
 */
using Tarlo.Host;
using Tarlo.Packer;
using Tarlo.Packer.Shipping;

namespace Tarlo.Tests;

/// <summary>The packed game as a release, and updates of it that change a few files.</summary>
public static class SmallUpdate
{
    public const string bundle = "bundles/effects.bundle", font = "fonts/vaultkin-digits.otf";

    /// <summary>
    /// What an update changes unless publish is given other files.
    /// </summary>
    public static readonly string[] files = [TarloGlobal.bundleInfoPath, bundle, font];

    /// <summary>What the build has packed.</summary>
    public static readonly string packed = Path.Combine(ContentTree.findRoot(AppContext.BaseDirectory)!, "build", "package");

    /// <summary>Copies the packed game as somebody gets it who is given it.</summary>
    public static void release(string package)
    {
        // The copy comes first, since the lists are made from the files in the new folder.
        copy(packed, package);
        writeLists(package, package, makeList(package, 1, ResourceSaveStateType.None, files), files);
    }

    /// <summary>Writes a version's lists and changed files, as a server offers them, or as a game has fetched them.</summary>
    public static void write(string folder, string package, int version, int state = ResourceSaveStateType.None) =>
        write(folder, package, version, state, files.ToDictionary(name => name, name => change(name, File.ReadAllBytes(package + "/" + name), version)));

    /// <summary>
    /// The names in the dictionary are paths below the folder, with the new bytes for each. Only
    /// these files are written; the others appear in the lists alone, with the package's digests.
    /// </summary>
    private static void write(string folder, string package, int version, int state, Dictionary<string, byte[]> changed)
    {
        foreach (var (name, bytes) in changed)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(folder + "/" + name)!);
            File.WriteAllBytes(folder + "/" + name, bytes);
        }
        writeLists(folder, package, makeList(folder, version, state, changed.Keys), changed.Keys);
    }

    /// <summary>Offers a version as a content server does, and answers the folder for this system.</summary>
    /// <param name="changed">Other files than the usual ones.</param>
    public static string publish(string server, string package, int version, string channel, Dictionary<string, byte[]>? changed = null)
    {
        // For version 2 on "desktop" the files go to desktop, the system's name, resource_2. The
        // client version and a digest list that covers it alone lie one level higher.
        string offered = $"{server}/{channel}/{PlatformId.nameOf(PlatformId.current)}", folder = $"{offered}/resource_{version}";
        if (changed == null)
            write(folder, package, version);
        else
            write(folder, package, version, ResourceSaveStateType.None, changed);
        byte[] client = ResourceLists.writeClientVersion(new Versions { resourceVersion = version });
        File.WriteAllBytes(offered + "/" + FileDigests.LIST, FileDigests.close(FileDigests.describe(TarloGlobal.clientVersionPath, client)));
        File.WriteAllBytes(offered + "/" + TarloGlobal.clientVersionPath, client);
        return offered;
    }

    /// <summary>
    /// Nothing is overwritten: File.Copy throws if a file is already there, so the target has to be
    /// new.
    /// </summary>
    public static void copy(string from, string to)
    {
        foreach (string source in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            string target = Path.Combine(to, Path.GetRelativePath(from, source));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(source, target);
        }
    }

    /// <summary>Another file that does the same: none of them is read to its last byte.</summary>
    private static byte[] change(string name, byte[] bytes, int version)
    {
        // Adds as many zero bytes as the version says, so version 2 is two bytes longer than the
        // package's file, and versions differ from each other in size and digest. The bundle needs
        // its seal written again after that.
        byte[] changed = [.. bytes, .. new byte[version]];
        if (name == bundle)
            BundleSeal.write(changed, (int)TarloSetting.encryptHeadLen);
        return changed;
    }

    /// <summary>
    /// Starts from the packed game's list, whatever the folder. With version 2 the named files get
    /// version 2, their size on disk and the given state, while the others stay at version 1. Those
    /// others have the state None if None was given, and StreamingAssetsReady otherwise, because
    /// they are still the package's own.
    /// </summary>
    private static byte[] makeList(string folder, int version, int state, ICollection<string> files)
    {
        VersionSaveData list = VersionSaveData.read(new BytesReadStream(File.ReadAllBytes(packed + "/" + TarloGlobal.versionInfoPath)))!;
        (list.isRelease, list.resourceVersion) = (true, version);
        foreach (ResourceSaveData file in list.resourceDic)
            if (files.Contains(file.name))
                (file.size, file.version, file.state) = ((int)new FileInfo(folder + "/" + file.name).Length, version, state);
            else
                (file.version, file.state) = (1, state == ResourceSaveStateType.None ? state : ResourceSaveStateType.StreamingAssetsReady);
        var stream = new BytesWriteStream();
        list.write(stream);
        return stream.getByteArray();
    }

    private static void writeLists(string folder, string package, byte[] list, IEnumerable<string> files)
    {
        // Has to be on the disk before the digests are made, since it is one of the files that
        // they describe.
        File.WriteAllBytes(folder + "/" + TarloGlobal.versionInfoPath, list);
        string[] changed = [TarloGlobal.versionInfoPath, .. files], others = [FileDigests.LIST, .. changed];
        // Keeps the package's lines for unchanged files. The name is the third part of a line, and
        // the limit of 3 leaves a name with spaces whole. The list's own line is dropped and made
        // anew by close, and ReadLines takes off the line ends, so they are put back.
        IEnumerable<string> same = File.ReadLines(package + "/" + FileDigests.LIST).Where(line => !others.Contains(line.Split(' ', 3)[2])).Select(line => line + "\n");
        byte[] digests = FileDigests.close(string.Concat(same) + FileDigests.describe(folder, changed));
        // For a release this is the very file that the kept lines come from. They are read only
        // when Concat runs through them, so writing has to come after that.
        File.WriteAllBytes(folder + "/" + FileDigests.LIST, digests);
    }
}
