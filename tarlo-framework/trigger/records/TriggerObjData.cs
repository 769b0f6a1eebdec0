namespace TarloEngine;

/// <summary>A value in a program: a literal, a call, or a block of calls.</summary>
[Data(TarloDataType.TriggerObj)]
public partial class TriggerObjData : BaseData;

[Data(TarloDataType.TriggerBoolean)]
public partial class TriggerBooleanData : TriggerObjData
{
    public bool value;
}

[Data(TarloDataType.TriggerInt)]
public partial class TriggerIntData : TriggerObjData
{
    public int value;
}

[Data(TarloDataType.TriggerLong)]
public partial class TriggerLongData : TriggerObjData
{
    public long value;
}

[Data(TarloDataType.TriggerFloat)]
public partial class TriggerFloatData : TriggerObjData
{
    public float value;
}

[Data(TarloDataType.TriggerString)]
public partial class TriggerStringData : TriggerObjData
{
    public string value = "";
}

/// <summary>A list of literals. Programs can carry it; the lists that they work on come from functions.</summary>
[Data(TarloDataType.TriggerList)]
public partial class TriggerListData : TriggerObjData
{
    [AnyClass] public SList<TriggerObjData> value = new();
}
