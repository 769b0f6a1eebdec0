namespace TarloData;

/// <summary>States of a tutorial group.</summary>
public static class EnumGuideState
{
    public const int none = 0;
    public const int inactivated = 1;
    public const int active = 2;
    public const int exec = 3;
    public const int end = 4;
}
