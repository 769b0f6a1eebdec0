using Tarlo.Host;

namespace Tarlo.Desktop;

/// <summary>Where a program that was built from its sources finds what the packer has written.</summary>
internal static class DeveloperFolders
{
    private static readonly string? _build = findBuild();

    public static bool isInRepository => _build != null;

    /// <summary>The files one by one, to look at single screens without the game's loading; null outside the repository.</summary>
    private static string? loose => _build == null ? null : Path.Combine(_build, "staging");

    /// <summary>What the machine calls its application folder in a development run: the sources lie two folders above it.</summary>
    private static string? application => _build == null ? null : Path.Combine(_build, "run", "app");

    /// <summary>The folders for what was asked for on the command line.</summary>
    public static Folders choose(StartArguments arguments)
    {
        Folders standard = Folders.standard(arguments.data);
        bool isLookedAt = arguments.gallery != null || arguments.show != null;
        return new Folders(
            arguments.development ? application ?? standard.application : standard.application,
            arguments.packages ?? (isLookedAt ? loose : null) ?? standard.package, standard.data, standard.temporary);
    }

    private static string? findBuild()
    {
        for (string? above = AppContext.BaseDirectory; above != null; above = Path.GetDirectoryName(above))
            if (File.Exists(Path.Combine(above, "vaultkin.slnx")))
                return Path.Combine(above, "build");
        return null;
    }
}
