/*
 * Turns the shipping plan and the version numbers into three binary lists, each built in memory
 * and returned as bytes, so that Shipment decides where they are put. The graph ties bundles to
 * their contents and to the bundles they need by numeric ids, which hold only within one list. The
 * order of the writes is the format, so a change here has to be matched by the reader.
 */
using TarloEngine;

namespace Tarlo.Packer.Shipping;

/// <summary>Writes the lists by which the game finds its files.</summary>
public static class ResourceLists
{
    /// <summary>Which bundle holds what. Ids follow the names' order.</summary>
    public static byte[] writeGraph(IReadOnlyList<ShippedFile> files)
    {
        List<ShippedFile> listed = [.. files.Where(file => !file.isUnlisted)];
        // A bundle brings in its members and its own name, a single file just its name. If
        // bundles/ui.bundle holds automatic_fgui/A.prefab and nothing else is listed, ordinal
        // order gives the prefab id 1 and the bundle id 2. A name that came twice would make
        // ToDictionary throw.
        List<string> names = [.. listed.SelectMany(file => file.isBundle ? file.members.Append(file.name) : [file.name]).Order(StringComparer.Ordinal)];
        var ids = names.Select((name, i) => (name, id: i + 1)).ToDictionary(entry => entry.name, entry => entry.id);
        List<ShippedFile> bundles = [.. listed.Where(file => file.isBundle)];

        var stream = new BytesWriteStream();
        stream.writeVersion(TarloGlobal.bundleInfoVersion);
        stream.writeInt(bundles.Count);
        foreach (ShippedFile bundle in bundles)
            new BundleInfoData { id = ids[bundle.name], depends = [.. bundle.needs.Select(name => ids[name])], assets = [.. bundle.members.Select(name => ids[name])] }.writeBytes(stream);
        stream.writeInt(names.Count);
        foreach (string name in names)
        {
            ResourceInfoData resource = ResourceInfoData.create(name, ResourceType.getFileResourceType(name));
            resource.id = ids[name];
            resource.writeBytes(stream);
        }
        return stream.getByteArray();
    }

    public static byte[] writeVersionList(Versions versions, IEnumerable<(string name, int size)> files, bool isRelease)
    {
        var list = new VersionSaveData { appVersion = versions.appVersion, resourceVersion = versions.resourceVersion, version = versions.version, isRelease = isRelease };
        // A file without an entry in versions.files, such as one first packed since the last
        // publication, is given the current resource version.
        foreach ((string name, int size) in files)
            list.resourceDic.put(name, new ResourceSaveData
            {
                name = name,
                size = size,
                version = versions.files.GetValueOrDefault(name, versions.resourceVersion),
                saveType = ResourceSaveType.InStreamingAsset,
            });
        var stream = new BytesWriteStream();
        list.write(stream);
        return stream.getByteArray();
    }

    public static byte[] writeClientVersion(Versions versions)
    {
        var stream = new BytesWriteStream();
        stream.writeVersion(TarloGlobal.versionInfoVersion);
        new ClientVersionData
        {
            currentAppVersion = versions.appVersion,
            leastAppVersion = versions.leastAppVersion,
            currentResourceVersion = versions.resourceVersion,
            leastResourceVersion = versions.leastResourceVersion,
            version = versions.version,
        }.writeBytesFull(stream);
        return stream.getByteArray();
    }
}
