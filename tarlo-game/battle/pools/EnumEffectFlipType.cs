namespace Battle;

/// <summary>How an effect is mirrored.</summary>
public static class EnumEffectFlipType
{
    public const int none = 0;
    public const int horizontalFlip = 1;
    public const int verticalFlip = 2;
}
