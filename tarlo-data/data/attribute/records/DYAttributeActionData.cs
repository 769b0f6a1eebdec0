namespace TarloData;

/// <summary>A timed change of an attribute record, known by its serial id.</summary>
[DynamicData(EnumDynamicType.attributeAction)]
public partial class DYAttributeActionData
{
    public float value;
    /// <summary>One of <see cref="AttributePackage.EnumAttributesAction"/>.</summary>
    public int actionType;
}
