/*
 * Pairs a live attribute record with the small item that is saved, which holds only type and
 * source value. Changes to the live record don't reach the saved srcValue.
 */
namespace TarloData;

/// <summary>An attribute record with its type and the value that is saved.</summary>
[DynamicData(EnumDynamicType.attributeItem)]
public partial class DYAttributeItemData
{
    public DYAttributeData attribute = DYAttributeData.create();
    public AttributeItemData itemData = new();

    /// <summary>The attribute's type; setting it takes cap and floor from the type.</summary>
    public int tag
    {
        get => itemData.tag;
        set
        {
            itemData.tag = value;
            // An unknown type is still stored, but the limits stay as they were.
            if (GAttributeConfig.getG(value) is not { } type)
                return;
            attribute._minValue = type.valueMin;
            // A negative maximum means no cap, while the minimum above is copied unchanged.
            attribute._maxValue = type.valueMax < 0 ? DYAttributeData.maxValue : type.valueMax;
        }
    }

    public float srcValue
    {
        get => itemData.srcValue;
        set => itemData.srcValue = value;
    }

    public static DYAttributeItemData create(int tag, DYAttributeData attribute, float srcValue)
    {
        // The attribute is assigned before the tag, because the tag's setter writes the limits
        // into whichever record is held then.
        var data = create();
        (data.attribute, data.tag, data.srcValue) = (attribute, tag, srcValue);
        return data;
    }

    public static DYAttributeItemData create(AttributeItemData itemData) => create(itemData.tag, DYAttributeData.create(itemData.srcValue), itemData.srcValue);

    public AttributeItemData cloneSaveData() => new() { tag = tag, srcValue = srcValue };
}
