namespace TarloData;

/// <summary>How far a group of tutorial steps has come.</summary>
[JsonRecord]
public partial class GuideGroup
{
    /// <summary>One of <see cref="EnumGuideState"/>.</summary>
    public int state;
    public int groupID;
    /// <summary>Index of the present step.</summary>
    public int progress;
    /// <summary>The step from which a broken-off group goes on.</summary>
    public int reStartProgress;

    public bool isActivable => state is EnumGuideState.active or EnumGuideState.exec;

    public void setFinishState()
    {
        state = EnumGuideState.end;
        progress = GGuideConfigEx.getGroupSize(groupID) - 1;
    }
}
