namespace TarloData;

/// <summary>Tabs of the town.</summary>
public static class EnumViewModuleType
{
    public const int none = 0;
    public const int shop = 1;
    public const int sprite = 2;
    public const int adventure = 3;
    public const int pack = 4;
    public const int dispatch = 5;
}
