namespace TarloData;

/// <summary>The player has done what the shown step asked.</summary>
[SysEventData(10109)]
public partial class EventHideGuideLayerMaskData
{
    public int guideID;
    [Answer] public bool sysResult;
}
