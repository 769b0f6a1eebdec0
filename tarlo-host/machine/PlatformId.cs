using System.Runtime.InteropServices;

namespace Tarlo.Host;

/// <summary>Numbers of the systems that the game runs on.</summary>
public static class PlatformId
{
    public const int MacOS = 1;
    public const int Windows = 2;
    public const int Android = 11;
    public const int Linux = 13;

    public static int current =>
        RuntimeInformation.IsOSPlatform(OSPlatform.Windows) ? Windows
        : RuntimeInformation.IsOSPlatform(OSPlatform.OSX) ? MacOS
        : Linux;

    public static string nameOf(int platform) => platform switch
    {
        MacOS => "mac",
        Windows => "windows",
        Android => "android",
        _ => "linux",
    };
}
