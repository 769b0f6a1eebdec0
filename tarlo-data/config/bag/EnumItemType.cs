namespace TarloData;

/// <summary>What one piece of an item gives.</summary>
public static class EnumItemType
{
    public const int randomElementAnima = 1;
    public const int randomElementSprite = 2;
    public const int randomShapeStone = 3;
    public const int gold = 4;
    public const int recoverEnergy = 5;
}
