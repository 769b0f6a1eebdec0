using Tarlo.Host;
using TarloEngine;

namespace Tarlo.Packer.Shipping;

/// <summary>Makes the package folder from the packed files: bundles, and the lists that lead to them.</summary>
public sealed class Shipment(ContentTree content)
{
    private const string _bundleInfo = "bundleInfo.bin", _versionInfo = "versionInfo.bin", _clientVersion = "clientVersion.bin";

    public string folder => content.package;

    /// <summary>Brings the folder up to date. Only bundles in which something changed are written.</summary>
    /// <returns>The names of the files written.</returns>
    public List<string> update(Stamps stamps)
    {
        List<ShippedFile> files = ShippingPlan.make(stamps.outputs.Keys, name => File.ReadAllText(Path.Combine(content.staging, name)));
        var written = new List<string>();
        var keys = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (ShippedFile file in files)
        {
            string key = PackOutput.digest(string.Join('\n', file.members.Select(member => member + " " + stamps.outputs[member])));
            keys.Add(file.name, key);
            if (stamps.shipped.GetValueOrDefault(file.name) == key && File.Exists(Path.Combine(folder, file.name)))
                continue;
            write(file.name, file.isBundle ? makeBundle(file) : File.ReadAllBytes(Path.Combine(content.staging, file.name)));
            written.Add(file.name);
        }
        foreach (string name in stamps.shipped.Keys.Where(name => !keys.ContainsKey(name)))
            File.Delete(Path.Combine(folder, name));
        stamps.shipped = keys;
        writeIfNew(_bundleInfo, ResourceLists.writeGraph(files));
        // Local packages are no releases: the game takes them up anew at each start.
        byte[] list = ResourceLists.writeVersionList(Versions.read(content.versions), measure(files), false);
        writeIfNew(_versionInfo, list);
        writeIfNew(FileDigests.LIST, listFiles(folder, list));
        linkSource();
        return written;
    }

    /// <summary>What the game checks its files by, with the version list that is to lie among them.</summary>
    private static byte[] listFiles(string folder, byte[] versionList) => FileDigests.close(
        FileDigests.describe(folder, filesOf(folder).Where(name => name is not (FileDigests.LIST or _versionInfo))) + FileDigests.describe(_versionInfo, versionList));

    private static IEnumerable<string> filesOf(string folder) =>
        Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Select(path => Path.GetRelativePath(folder, path).Replace('\\', '/'));

    /// <summary>A development run looks for its files by channel and platform; both lead to the same folder.</summary>
    public void linkSource()
    {
        if (!File.Exists(Path.Combine(folder, "setting.json")))
            return;
        string source = Path.Combine(content.root, "build", "source");
        lead(new DirectoryInfo(Path.Combine(source, "common")));
        lead(new DirectoryInfo(Path.Combine(source, content.channel, PlatformId.nameOf(PlatformId.current))));
    }

    private void lead(DirectoryInfo link)
    {
        // Relative, so that a copy of the repository leads to its own files.
        string target = Path.GetRelativePath(link.Parent!.FullName, folder);
        if (link.LinkTarget == target)
            return;
        link.Parent.Create();
        if (link.LinkTarget != null)
            remove(link);
        var made = new DirectoryInfo(link.FullName + ".new");
        try
        {
            made.CreateAsSymbolicLink(target);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Some systems let only administrators make links.
            copyChanged(link.FullName);
            return;
        }
        if (link.Exists)
            link.Delete(recursive: true);
        made.MoveTo(link.FullName);
    }

    private void copyChanged(string copy)
    {
        foreach (string name in filesOf(folder))
        {
            FileInfo file = new(Path.Combine(folder, name)), known = new(Path.Combine(copy, name));
            if (known.Exists && known.Length == file.Length && known.LastWriteTimeUtc == file.LastWriteTimeUtc)
                continue;
            known.Directory!.Create();
            file.CopyTo(known.FullName, true);
        }
    }

    /// <summary>One that leads nowhere doesn't count as a folder.</summary>
    private static void remove(DirectoryInfo link)
    {
        if (OperatingSystem.IsWindows())
            link.Delete();
        else
            File.Delete(link.FullName);
    }

    public bool isWhole(Stamps stamps) =>
        stamps.shipped.Count > 0 && stamps.shipped.Keys.Append(_bundleInfo).Append(_versionInfo).Append(FileDigests.LIST).All(name => File.Exists(Path.Combine(folder, name)));

    /// <summary>Everything that the version list names, with its size to the byte.</summary>
    private IEnumerable<(string name, int size)> measure(IEnumerable<ShippedFile> files) =>
        files.Where(file => !file.isUnlisted).Select(file => file.name).Append(_bundleInfo).Select(name => (name, (int)new FileInfo(Path.Combine(folder, name)).Length));

    private byte[] makeBundle(ShippedFile file)
    {
        byte[] container = BundleFormat.write(file.members.Select(member =>
            (FileUtils.getBundleResourceUseName(member), kindOf(member), File.ReadAllBytes(Path.Combine(content.staging, member)))));
        byte[] bytes = new byte[(int)TarloSetting.encryptHeadLen + container.Length];
        container.CopyTo(bytes, (int)TarloSetting.encryptHeadLen);
        BundleSeal.write(bytes, (int)TarloSetting.encryptHeadLen);
        return bytes;
    }

    private static AssetKind kindOf(string name) => FileUtils.getFileExName(name) switch
    {
        "png" or "jpg" => AssetKind.Texture,
        "mp3" or "ogg" => AssetKind.Sound,
        "otf" or "ttf" => AssetKind.Font,
        "xml" => AssetKind.Xml,
        "prefab" => AssetKind.Template,
        _ => AssetKind.Bytes,
    };

    private void writeIfNew(string name, byte[] bytes)
    {
        string path = Path.Combine(folder, name);
        if (!File.Exists(path) || !File.ReadAllBytes(path).AsSpan().SequenceEqual(bytes))
            write(name, bytes);
    }

    private void write(string name, byte[] bytes) => writeWhole(Path.Combine(folder, name), bytes);

    internal static void writeWhole(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path + ".tmp", bytes);
        File.Move(path + ".tmp", path, true);
    }

    private string digestOf(string name) => Path.Combine(folder, name) is var path && File.Exists(path) ? PackOutput.digest(File.ReadAllBytes(path)) : "";

    // ---- what players get ----

    /// <summary>What an update can replace; tables and settings come with the program.</summary>
    private List<(string name, int size)> replaceable =>
    [
        .. filesOf(folder).Where(name => name is not (_versionInfo or FileDigests.LIST) && !ShippedFile.ofProgram.Contains(name)).Order(StringComparer.Ordinal)
            .Select(name => (name, (int)new FileInfo(Path.Combine(folder, name)).Length)),
    ];

    /// <summary>Writes the lists of a package that is given to players. It is a release, which keeps the updates that it fetches.</summary>
    public void writeRelease(string target)
    {
        byte[] list = ResourceLists.writeVersionList(Versions.read(content.versions), replaceable, true);
        writeWhole(Path.Combine(target, _versionInfo), list);
        writeWhole(Path.Combine(target, FileDigests.LIST), listFiles(folder, list));
    }

    /// <summary>
    /// Writes the tree that the content server offers to installed games, for each system. Files of earlier versions stay where
    /// they are.
    /// </summary>
    public void publish(string target, TextWriter log)
    {
        Versions versions = Versions.read(content.versions);
        List<(string name, int size)> files = replaceable;
        bool isNew = versions.count(new Offer(Path.Combine(target, content.channel)), files.Select(file => file.name), FileDigests.read(listFiles(folder, []))!);
        bool areTablesOut = versions.countTables(PackOutput.digest(string.Join('\n', ShippedFile.ofProgram.Select(digestOf))));
        versions.write(content.versions);
        byte[] list = ResourceLists.writeVersionList(versions, files, true), client = ResourceLists.writeClientVersion(versions), digests = listFiles(folder, list);
        foreach (int platform in new[] { PlatformId.Linux, PlatformId.Windows, PlatformId.MacOS })
        {
            string server = Path.Combine(target, content.channel, PlatformId.nameOf(platform));
            foreach ((string name, _) in files)
            {
                string place = Path.Combine(server, "resource_" + versions.files[name], name);
                byte[] bytes = File.ReadAllBytes(Path.Combine(folder, name));
                if (!File.Exists(place) || !File.ReadAllBytes(place).AsSpan().SequenceEqual(bytes))
                    writeWhole(place, bytes);
            }
            string offered = Path.Combine(server, "resource_" + versions.resourceVersion);
            writeWhole(Path.Combine(offered, _versionInfo), list);
            writeWhole(Path.Combine(offered, FileDigests.LIST), digests);
            writeWhole(Path.Combine(server, FileDigests.LIST), FileDigests.close(FileDigests.describe(_clientVersion, client)));
            // Last, since it leads to all the others.
            writeWhole(Path.Combine(server, _clientVersion), client);
        }
        log.WriteLine(isNew ? $"published resource version {versions.resourceVersion}" : "nothing that updates bring has changed since the last publication");
        if (versions.appVersion > 1)
            log.WriteLine($"players of a program before appVersion {versions.appVersion} are asked to get the new one{(versions.leastAppVersion > 1 ? $"; before {versions.leastAppVersion} they have to" : "")}");
        if (!areTablesOut)
            log.WriteLine($"""
                tables or settings have changed, and no update brings them: players need a new package
                  - raise appVersion in content/versions.json, now {versions.appVersion}, publish again, and give the new package away
                """);
    }
}
