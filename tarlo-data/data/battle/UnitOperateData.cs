namespace TarloData;

/// <summary>What a unit does in its turn.</summary>
[JsonRecord]
public partial class UnitOperateData
{
    /// <summary>One of <see cref="EnumUnitOperate"/>.</summary>
    public int operateType;
    public int moveToRowNum;
    public int skillCfgId;
}
