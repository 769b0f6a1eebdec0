namespace TarloData;

/// <summary>A sprite's computed main and secondary attributes.</summary>
public class SpriteAttrData
{
    public SMap<int, AttributeItemData> mainAttrPackage = new();
    public SMap<int, AttributeItemData> secondAttrPackage = new();
    public int promotionNum;
}
