/*
 * Reports a passed guide step, and as its dispatch starts also sends a BIGGuideData with the
 * step's id and "结束".
 */
namespace TarloData;

/// <summary>A guide step is passed.</summary>
[SysEventData(10105)]
public partial class EventGuideSetPassedData
{
    public int guideID;
    [Answer] public bool sysResult;

    protected override void onStartDispatch()
    {
        base.onStartDispatch();
        BIGGuideData.create(guideID.ToString(), "结束").sendAndDispose();
    }
}
