namespace TarloData;

/// <summary>Qualities of stones.</summary>
public static class GStoneQuality
{
    public const int 暗淡 = 1;
    public const int 明亮 = 2;
    public const int 闪耀 = 3;
    public const int 璀璨 = 4;
    public const int 辉煌 = 5;

    public static int size = 6;
}
