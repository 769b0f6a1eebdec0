using Tarlo.Layout;

namespace Tarlo.Packer.Ui;

/// <summary>Turns the layouts of a <c>content/ui/</c> folder into package files.</summary>
public static class UiPacker
{
    /// <summary>
    /// Checks and packs every package. <paramref name="assets"/> answers the pictures and sounds of a package by its name;
    /// their items carry name, file, size and nine-grid.
    /// With mistakes in the result its files are not to be used.
    /// </summary>
    public static UiPackResult pack(string folder, Func<string, IEnumerable<ItemLayout>> assets)
    {
        LayoutSet set = LayoutSet.read(folder);
        foreach (PackageLayout package in set.packages)
            foreach (ItemLayout asset in assets(package.name))
            {
                asset.id = asset.name;
                set.add(package, asset, asset.file);
            }

        new UiCheck(set).run();
        var result = new UiPackResult(set.errors);
        if (set.errors.Count > 0)
            return result;
        foreach (PackageLayout package in set.packages)
            result.files.Add(("automatic_fgui/" + package.name + "_fui.bytes", PackageBytes.write(package, address => final(set, address))));
        return result;
    }

    /// <summary>"ui://" + package id + item id: shorter than the names, and what view classes are registered by.</summary>
    private static string final(LayoutSet set, string address) =>
        set.find(address, out PackageLayout? package) is { } item ? "ui://" + package!.id + item.id : address;
}

/// <summary>The packed files by their path in the package folder, and the mistakes found.</summary>
public sealed record UiPackResult(List<LayoutError> errors)
{
    public List<(string path, byte[] bytes)> files { get; } = [];
}
