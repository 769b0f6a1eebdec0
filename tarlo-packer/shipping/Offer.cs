using System.Globalization;
using Tarlo.Host;
using TarloEngine;

namespace Tarlo.Packer.Shipping;

/// <summary>What a folder offers to installed games already.</summary>
public sealed class Offer
{
    private const string _version = "resource_";

    /// <summary>The highest number in use, also by a publication that broke off.</summary>
    public int newest { get; }

    /// <summary>The newest list that is whole; without files if there is none.</summary>
    public VersionSaveData list { get; } = new();

    /// <param name="folder">All systems of a channel.</param>
    public Offer(string folder)
    {
        if (!Directory.Exists(folder))
            return;
        List<string> versions = [.. Directory.GetDirectories(folder, _version + "*", SearchOption.AllDirectories).OrderByDescending(numberOf)];
        newest = versions.Select(numberOf).FirstOrDefault();
        list = versions.Select(readList).FirstOrDefault(found => found != null) ?? list;
    }

    private static int numberOf(string version) =>
        int.TryParse(Path.GetFileName(version)[_version.Length..], NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0;

    private static VersionSaveData? readList(string version) => VersionSaveData.read(
        FileUtils.readFileForBytes(Path.Combine(version, TarloGlobal.versionInfoPath)),
        FileDigests.read(FileUtils.readFileForBytes(Path.Combine(version, FileDigests.LIST)) ?? []));
}
