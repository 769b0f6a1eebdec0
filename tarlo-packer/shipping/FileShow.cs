/*
 * Prints what a packed file holds, choosing the reader by the file's name. show reads the whole
 * file and then writes one of three lists or a bundle's entries; the graph of bundles goes through
 * showGraph, which needs two passes because names are stored apart from the links.
 */
using Tarlo.Host;
using TarloEngine;

namespace Tarlo.Packer.Shipping;

/// <summary>Prints a bundle or one of the lists.</summary>
public static class FileShow
{
    /// <summary>
    /// Returns 0 when something was shown, and 1 for a missing or unknown file.
    /// </summary>
    public static int show(string path, TextWriter output)
    {
        if (!File.Exists(path))
        {
            output.WriteLine($"there is no file \"{path}\"");
            return 1;
        }
        byte[] bytes = File.ReadAllBytes(path);
        var stream = new BytesReadStream(bytes);
        // A list with the right name whose guard fails matches no later case either, so it ends in
        // the default with its message and 1.
        switch (Path.GetFileName(path))
        {
            case "versionInfo.bin" when VersionSaveData.read(stream) is { } list:
                output.WriteLine($"app {list.appVersion}, resources {list.resourceVersion}, {list.version}{(list.isRelease ? "" : ", local")}");
                foreach (ResourceSaveData file in list.resourceDic.OrderBy(file => file.name, StringComparer.Ordinal))
                    output.WriteLine($"{file.version,4} {file.size,10}  {file.name}");
                return 0;
            case "bundleInfo.bin" when stream.checkVersion(TarloGlobal.bundleInfoVersion):
                showGraph(stream, output);
                return 0;
            case "clientVersion.bin" when stream.checkVersion(TarloGlobal.versionInfoVersion):
                var version = new ClientVersionData();
                version.readBytesFull(stream);
                output.WriteLine(version.toDataString());
                return 0;
            case var name when name.EndsWith(".bundle", StringComparison.Ordinal):
                foreach (BundleEntry entry in BundleFormat.list(bytes, (long)TarloSetting.encryptHeadLen))
                    output.WriteLine($"{entry.length,10} {entry.kind,-8} {entry.name}");
                return 0;
            default:
                output.WriteLine("this is neither a bundle nor one of the lists");
                return 1;
        }
    }

    private static void showGraph(BytesReadStream stream, TextWriter output)
    {
        var bundles = new List<BundleInfoData>();
        // The count is read once, in front of the entries; the bundles must be read to their end
        // before the count of the resources can follow.
        for (int left = stream.readInt(); left > 0; left--)
        {
            bundles.Add(new BundleInfoData());
            bundles[^1].readBytes(stream);
        }
        // Names by id, for bundles and assets alike. Add throws when an id comes twice.
        var names = new Dictionary<int, string>();
        for (int left = stream.readInt(); left > 0; left--)
        {
            var resource = new ResourceInfoData();
            resource.readBytes(stream);
            names.Add(resource.id, resource.name);
        }
        // Waits until both lists are read, since the bundles come first and hold only ids; an id
        // without a name throws here.
        foreach (BundleInfoData bundle in bundles)
        {
            output.WriteLine(names[bundle.id] + (bundle.depends.Length == 0 ? "" : " needs " + string.Join(", ", bundle.depends.Select(id => names[id]))));
            foreach (int id in bundle.assets)
                output.WriteLine("  " + names[id]);
        }
    }
}
