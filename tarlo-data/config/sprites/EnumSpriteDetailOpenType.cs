namespace TarloData;

/// <summary>From where the sprite's detail board was opened.</summary>
public static class EnumSpriteDetailOpenType
{
    public const int spriteInfo = 1;
    public const int battleOwn = 2;
    public const int battleEnemy = 3;
    public const int openEgg = 4;
    public const int battlePvpEnemy = 5;
}
