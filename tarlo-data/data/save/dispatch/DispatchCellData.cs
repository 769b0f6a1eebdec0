namespace TarloData;

[JsonRecord]
public partial class DispatchCellData : BaseSerialData
{
    /// <summary>One of <see cref="EnumDispatchCellState"/>.</summary>
    public int state;
    public int elementType;
    /// <summary>One of <see cref="EnumDispatchCellType"/>.</summary>
    public int type;
    public int rewardLevel;
    public int dropID;
    public long spriteSerialID;
    /// <summary>The level that a sprite needs to work here.</summary>
    public int dispatchLevel;
    public long needWaitTime;
    public long startWaitTime;
    public long needCollectTime;
    public long startCollectTime;

    /// <summary>May be below 0.</summary>
    public long getRemainWaitTime() => needWaitTime + startWaitTime - GPlayer.data.user.timeData.curServerTime;

    /// <summary>May be below 0.</summary>
    public long getRemainCollectTime() => needCollectTime + startCollectTime - GPlayer.data.user.timeData.curServerTime;
}
