namespace TarloData;

/// <summary>States of a cell of the dispatch grid.</summary>
public static class EnumDispatchCellState
{
    public const int none = 0;
    public const int lockState = 1;
    public const int freeState = 2;
    public const int waitState = 3;
    public const int collectState = 4;
    public const int finishState = 5;
    public const int getState = 6;
    public const int portalState = 7;
}
