namespace TarloData;

/// <summary>One step of a unit's turn, for the screen to play.</summary>
[JsonRecord]
public partial class BattleOperateMsg : BaseSerialData, IBattleOperateMsg
{
    /// <summary>Holds the queue until the screen releases the message.</summary>
    public const int UNTIL_RELEASED = -1;

    /// <summary>The screen has run the message.</summary>
    public bool isExec;
    public bool isBeforeBattle;
    /// <summary>One of <see cref="EnumUnitStageType"/>.</summary>
    public int operateType;
    /// <summary>Milliseconds.</summary>
    public int duration = UNTIL_RELEASED;
    public Action? overCallback;
}
