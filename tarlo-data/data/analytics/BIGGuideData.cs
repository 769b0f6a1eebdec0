namespace TarloData;

/// <summary>A tutorial step begins or ends.</summary>
[BIData(EnumBI.gGuide)]
public partial class BIGGuideData
{
    public string step = "";
    public string state = "";
}
