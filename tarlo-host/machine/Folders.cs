namespace Tarlo.Host;

/// <summary>The folders that the game knows. "/" parts their names on every system.</summary>
public sealed class Folders
{
    /// <summary>The program.</summary>
    public string application { get; }

    /// <summary>What was shipped with it; read only.</summary>
    public string package { get; }

    /// <summary>What belongs to this player.</summary>
    public string data { get; }

    public string temporary { get; }

    public Folders(string application, string package, string data, string temporary)
    {
        this.application = plain(application);
        this.package = plain(package);
        this.data = plain(data);
        this.temporary = plain(temporary);
        Directory.CreateDirectory(this.data);
    }

    /// <summary>The folders of the running program, with the player's own where the system keeps such things.</summary>
    public static Folders standard(string? data = null) => new(
        AppContext.BaseDirectory,
        Path.Combine(AppContext.BaseDirectory, "package"),
        data ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData, Environment.SpecialFolderOption.Create), "vaultkin"),
        Path.GetTempPath());

    private static string plain(string path) => Path.TrimEndingDirectorySeparator(Path.GetFullPath(path)).Replace('\\', '/');
}
