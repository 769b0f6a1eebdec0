namespace TarloData;

/// <summary>Kinds of cells: ordinary ones, and boxes that hold more.</summary>
public static class EnumDispatchCellType
{
    public const int normal = 1;
    public const int box = 2;
}
