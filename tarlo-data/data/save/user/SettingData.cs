namespace TarloData;

/// <summary>
/// Switches of the settings board: 1 is on. Each has a number in <see cref="EnumSettingSwitchType"/>, its field and its line in
/// <see cref="switchOf"/> here, and a button in the board's layout and in its btnList. The board has room for a fifth row when
/// all stand 60 apart, from 292 on.
/// </summary>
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

    /// <summary>The field of a switch in <see cref="EnumSettingSwitchType"/>, to be read and written.</summary>
    public ref int switchOf(int type)
    {
        switch (type)
        {
            case EnumSettingSwitchType.teach: return ref teachHideSwitch;
            case EnumSettingSwitchType.dispatchGet: return ref dispatchGetSwitch;
            case EnumSettingSwitchType.quickRelease: return ref quickRelease;
            case EnumSettingSwitchType.battleSpeedUp: return ref battleSpeedUp;
            default: throw new ArgumentOutOfRangeException(nameof(type), type, "SettingData.switchOf names no field for this switch");
        }
    }
}
