namespace TarloData;

/// <summary>Open the operation menu for a unit.</summary>
[SysEventData(10079)]
public partial class EventShowOperationMenuData
{
    public long unitSerialID;
    public Action<UnitOperateData>? operateFinish;
    public bool[]? operatableArray;
    public SList<int>? spellableSkillList;
}
