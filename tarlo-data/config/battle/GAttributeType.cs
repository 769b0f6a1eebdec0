namespace TarloData;

/// <summary>Attributes of battle units. 1 to 3 are the main ones, 4 to 9 the secondary ones.</summary>
public static class GAttributeType
{
    public const int Hp = 1;
    public const int Vit = 2;
    public const int Atk = 3;
    public const int Speed = 4;
    public const int Hit = 5;
    public const int Crit = 6;
    public const int Def = 7;
    public const int Dodge = 8;
    public const int Toughness = 9;
    public const int CritDamage = 10;
    public const int HpUp = 11;
    public const int AtkUp = 12;

    public static int size = 13;
}
