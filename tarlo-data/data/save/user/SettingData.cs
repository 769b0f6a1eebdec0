namespace TarloData;

/// <summary>Switches of the settings board: 1 is on.</summary>
[JsonRecord]
public partial class SettingData
{
    /// <summary>Hides the teaching button in battles.</summary>
    public int teachHideSwitch;
    /// <summary>One tap collects a finished dispatch cell.</summary>
    public int dispatchGetSwitch;
    /// <summary>Offers to release a common sprite right after it hatched.</summary>
    public int quickRelease;
    public int battleSpeedUp;
}
