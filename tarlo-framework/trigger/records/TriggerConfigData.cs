namespace TarloEngine;

/// <summary>One program: what it listens to, what must hold, and what it does.</summary>
[Data(TarloDataType.TriggerConfig)]
public partial class TriggerConfigData : BaseData
{
    public int id;
    public string name = "";
    /// <summary>One of <see cref="TriggerGroupType"/>.</summary>
    public int groupType;
    /// <summary>The group within its type; programs of group 0 belong to every one that has others.</summary>
    public int groupID;
    /// <summary>Listens from the start on, without being opened by another program.</summary>
    public bool isOpen;
    /// <summary>Of programs that listen to one event, the one with the highest priority runs first.</summary>
    public int priority;
    /// <summary>The events that start it. Their arguments are what an event must carry.</summary>
    [AnyClass] public TriggerFuncData[] events = [];
    /// <summary>All must hold.</summary>
    [AnyClass] public TriggerFuncData[] conditions = [];
    [AnyClass] public TriggerFuncData[] actions = [];
}
