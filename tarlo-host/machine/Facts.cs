using System.Runtime.InteropServices;
using System.Text;

namespace Tarlo.Host;

/// <summary>What the machine and the program tell about themselves.</summary>
public sealed class Facts
{
    public int platform { get; init; } = PlatformId.current;
    public string platformName => PlatformId.nameOf(platform);
    public string operatingSystem { get; init; } = RuntimeInformation.OSDescription;
    public string deviceModel { get; init; } = "PC " + RuntimeInformation.OSArchitecture;

    /// <summary>A neutral text, never the host's or the user's name: it travels in error reports.</summary>
    public string deviceName { get; init; } = "desktop";

    /// <summary>Where the system has none, the machine's name: those of a kind may share it. Neither leaves the machine readable.</summary>
    public string machineNumber { get; init; } =
        WholeFile.read("/etc/machine-id", out byte[] number, out _) == FileState.Done ? Encoding.UTF8.GetString(number) : Environment.MachineName;

    /// <summary>The language that the system speaks, such as "zh-CN".</summary>
    public string systemLanguage { get; init; } = "zh-CN";

    public string productName { get; init; } = "vaultkin";
    public string version { get; init; } = typeof(Facts).Assembly.GetName().Version!.ToString(3);
    public string packageId { get; init; } = "com.tarlo.vaultkin";

    /// <summary>A run for developers; without it the program is a release.</summary>
    public bool isDevelopment { get; init; }

    /// <summary>
    /// Always the local network on a desktop, also without one: the services may run on the same machine.
    /// Tests change it.
    /// </summary>
    public int reachability { get; set; } = Reachability.LocalNetwork;
}
