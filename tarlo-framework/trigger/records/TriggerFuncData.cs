namespace TarloEngine;

/// <summary>The call of a function.</summary>
[Data(TarloDataType.TriggerFunc)]
public partial class TriggerFuncData : TriggerObjData
{
    /// <summary>One of <see cref="TriggerFunctionType"/>; in a program's events the kind of event.</summary>
    public int id;
    [AnyClass] public TriggerObjData[] args = [];
}

/// <summary>A block of calls: what a condition or a loop runs.</summary>
[Data(TarloDataType.TriggerFuncList)]
public partial class TriggerFuncListData : TriggerObjData
{
    [NotStored] public TriggerFuncData[] args = [];
    [AnyClass] public TriggerFuncData[] funcList = [];
}
