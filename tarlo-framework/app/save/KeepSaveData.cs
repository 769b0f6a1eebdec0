namespace TarloEngine;

/// <summary>Small preferences of this device, by key.</summary>
[Data(BaseDataType.KeepSave, order = new[] { nameof(booleanDic), nameof(intDic), nameof(longDic), nameof(stringDic) })]
public partial class KeepSaveData : BaseData
{
    public IntBooleanMap booleanDic = new();
    public IntLongMap longDic = new();
    public IntIntMap intDic = new();
    public SMap<string, string> stringDic = new();
}
