namespace TarloData;

/// <summary>Kinds of marks on a unit's card.</summary>
public static class EnumUnitVisualInfoType
{
    public const int none = 0;
    public const int buff = 1;
    public const int state = 2;
}
