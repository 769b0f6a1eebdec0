namespace Tarlo.Desktop;

/// <summary>Where a program that was built from its sources finds what the packer has written.</summary>
internal static class DeveloperFolders
{
    private static readonly string? _build = findBuild();

    /// <summary>The files one by one, to look at single screens without the game's loading; null outside the repository.</summary>
    public static string? loose => _build == null ? null : Path.Combine(_build, "staging");

    /// <summary>What the machine calls its application folder in a development run: the sources lie two folders above it.</summary>
    public static string? application => _build == null ? null : Path.Combine(_build, "run", "app");

    private static string? findBuild()
    {
        for (string? above = AppContext.BaseDirectory; above != null; above = Path.GetDirectoryName(above))
            if (File.Exists(Path.Combine(above, "vaultkin.slnx")))
                return Path.Combine(above, "build");
        return null;
    }
}
