namespace TarloData;

/// <summary>Buttons of the operation menu that every unit has.</summary>
public static class EnumOperateFunctionialBtn
{
    public const int none = 0;
    public const int up = 1;
    public const int rest = 2;
    public const int down = 3;
    public const int Count = 3;
}
