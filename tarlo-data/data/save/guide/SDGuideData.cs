namespace TarloData;

[JsonRecord]
public partial class SDGuideData : BaseSaveData
{
    public SMap<int, GuideGroup> guideGroupDict = new();
}
