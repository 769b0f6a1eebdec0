namespace TarloData;

/// <summary>Kinds of presentation messages.</summary>
public static class EnumUnitStageType
{
    public const int none = 0;
    public const int delay = 1;
    public const int playCtrl = 2;
    public const int insertPortrait = 3;
    public const int execOperate = 4;
    public const int skillEffect = 5;
    public const int refreshVisualInfo = 6;
    public const int skillBuff = 7;
    public const int skillAbnormal = 8;
    public const int dead = 9;
    public const int afterDelay = 10;
    public const int COUNT = 10;
}
