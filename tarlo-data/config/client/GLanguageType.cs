namespace TarloData;

/// <summary>Languages.</summary>
public static class GLanguageType
{
    public const int Zh_CN = 1;
    public const int En_US = 2;
    public const int Zh_TW = 3;

    public static int size = 0;
}
