using Tarlo.Host;

namespace TarloEngine;

/// <summary>The systems that the game's services tell apart.</summary>
public static class ClientPlatformType
{
    public const int Windows = 1;
    public const int Mac = 2;
    public const int Android = 3;
    public const int Ios = 4;
    public const int Linux = 5;

    /// <summary>One more than the largest.</summary>
    public const int size = 6;

    /// <summary>The type for the machine's platform number; −1 for an unknown one.</summary>
    public static int getTypeByRuntime(int runtimePlatform) => runtimePlatform switch
    {
        0 or PlatformId.MacOS => Mac,
        PlatformId.Windows or 7 => Windows,
        8 => Ios,
        PlatformId.Android => Android,
        PlatformId.Linux => Linux,
        _ => -1,
    };
}
