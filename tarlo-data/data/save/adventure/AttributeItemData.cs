namespace TarloData;

/// <summary>One attribute and its value.</summary>
[JsonRecord]
public partial class AttributeItemData
{
    /// <summary>The attribute's type.</summary>
    public int tag;
    public float srcValue;
}
