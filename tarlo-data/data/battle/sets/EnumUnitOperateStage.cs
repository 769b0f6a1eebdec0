namespace TarloData;

/// <summary>How far a unit is in its turn.</summary>
public static class EnumUnitOperateStage
{
    public const int none = 0;
    public const int waitInput = 1;
    public const int execute = 2;
}
