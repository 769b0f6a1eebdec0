namespace TarloData;

/// <summary>Resources that rules name. The first three lie with the user, the others in the bag.</summary>
public static class EnumResId
{
    public const int gold = 10001;
    public const int diamond = 20001;
    public const int energy = 30001;
    public const int scroll = 60001;
    public const int normalStonePiece = 70001;
    public const int rareStonePiece = 70002;
    public const int bestStonePiece = 70003;
    public const int spriteHeart = 90001;
    public const int spriteRecreateScroll = 100001;
    public const int adScroll = 110001;
    public const int freeAdScroll = 120001;
}
