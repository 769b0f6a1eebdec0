namespace TarloData;

/// <summary>Ties the configuration file to the program that reads it.</summary>
public static class GCodeCheckRecord
{
    public const int configVersion = 9987331;
    public const string configMD5 = "00000000000000000000000000000000";
}
