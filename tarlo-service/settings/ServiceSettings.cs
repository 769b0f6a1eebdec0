namespace Tarlo.Service.Settings;

/// <summary>What the service's keeper decides about the games that ask it.</summary>
internal sealed class ServiceSettings
{
    /// <summary>"1" asks the players of the listed channels for their real names.</summary>
    public string doVerify = "0";
    /// <summary>Channel names, parted by ",".</summary>
    public string channelArr = "";
    /// <summary>For each channel, the game version that its store is reviewing.</summary>
    public Dictionary<string, string> auditVersionDict = [];
    /// <summary>Keeps minors out while it isn't empty, and tells them why.</summary>
    public string minorsRefusal = "";

    public static ServiceSettings makeDefault() => new();
}
