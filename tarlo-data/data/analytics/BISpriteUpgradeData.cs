namespace TarloData;

/// <summary>A sprite rose a level.</summary>
[BIData(EnumBI.spriteUpgrade)]
public partial class BISpriteUpgradeData
{
    public string spriteName = "";
    public string rare = "";
    public int level;
}
