namespace TarloData;

/// <summary>Switches of the settings board.</summary>
public static class EnumSettingSwitchType
{
    public const int teach = 1;
    public const int dispatchGet = 2;
    public const int quickRelease = 3;
    public const int battleSpeedUp = 4;
}
