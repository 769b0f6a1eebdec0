namespace Tarlo.Packer.Shipping;

/// <summary>A file as it is shipped: a bundle of packed files, or one packed file alone.</summary>
/// <param name="name">Its name in the package.</param>
/// <param name="members">The packed files in it; a single file is its own member.</param>
/// <param name="needs">Bundles that must be open with it.</param>
public sealed record ShippedFile(string name, List<string> members, List<string> needs)
{
    public bool isBundle => name.EndsWith(".bundle", StringComparison.Ordinal);

    /// <summary>Read straight from the package, before there is a version list.</summary>
    public bool isUnlisted => ofProgram.Contains(name);

    /// <summary>Settings and tables come with the program; no update brings them.</summary>
    public static readonly string[] ofProgram = ["setting.json", "config.bin"];
}
