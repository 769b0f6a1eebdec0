namespace TarloData;

/// <summary>A stone of a duelling sprite.</summary>
public class PvpStoneData
{
    public int stoneId;
    public int level;
    public int shape;
    public int quality;
    public AttributeItemData? mainAttribute;
    public SMap<int, AttributeItemData> secondAttrPackage = new();
    public SList<int> secondAttrList = new();
}
