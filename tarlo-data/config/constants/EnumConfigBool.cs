namespace TarloData;

/// <summary>The values of yes-or-no columns in the tables.</summary>
public static class EnumConfigBool
{
    public const int FALSE = 0;
    public const int TRUE = 1;
}
