namespace TarloData;

[JsonRecord]
public partial class SDDispatchData : BaseSaveData
{
    /// <summary>The grid; null until it is first made.</summary>
    public DispatchAreaData? dispatchAreaData;
    public bool showDispatchLockTip;
}
