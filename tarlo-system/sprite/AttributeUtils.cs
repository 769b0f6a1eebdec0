namespace TarloSystem;

/// <summary>Attribute records as the save holds them.</summary>
public static class AttributeUtils
{
    /// <summary>With the value in use.</summary>
    public static AttributeItemData trans2AttributeItemData(DYAttributeItemData data) => new() { tag = data.tag, srcValue = data.attribute.value };

    /// <summary>With the value without its changes.</summary>
    public static AttributeItemData transBaseValue2AttributeItemData(DYAttributeItemData data) => new() { tag = data.tag, srcValue = data.attribute.baseValue };
}
