/*
 * Merges one record's value into another's base or cap, then recomputes the receiver. It shares
 * the counting of changes with Attribute.count, but its updateAttributes ignores negative limits,
 * where the one in Attribute applies them as they stand. A merge overwrites the base or cap and
 * leaves no entry in _actionDict, so removeAttributes can't take it back and a repeated merge
 * counts again.
 */
namespace TarloData;

/// <summary>How one attribute record acts on another.</summary>
public static partial class AttributeHandle
{
    /// <param name="CalcType">One of <see cref="EnumAttrbuteMergeCalcType"/>; others change nothing.</param>
    public static void attriuteMerge(DYAttributeData attribute, DYAttributeData linkAttribute, string? CalcType)
    {
        // The first record is only read, with its limits already applied; linkAttribute is the one
        // that changes.
        float value = attribute.value, old = linkAttribute._baseValue, cap = linkAttribute._maxValue;
        switch (CalcType)
        {
            case EnumAttrbuteMergeCalcType.addValue: setAttributes(linkAttribute, old + value, cap, -1); break;
            case EnumAttrbuteMergeCalcType.subValue: setAttributes(linkAttribute, old - value, cap, -1); break;
            // A value of 0.2 turns a base of 100 into 120.
            case EnumAttrbuteMergeCalcType.mulValue: setAttributes(linkAttribute, old * (value + 1), cap, -1); break;
            case EnumAttrbuteMergeCalcType.addMax: setAttributes(linkAttribute, old, cap + value, -1); break;
            case EnumAttrbuteMergeCalcType.mulMax: setAttributes(linkAttribute, old, cap * (value + 1), -1); break;
        }
    }

    /// <summary>A cap or floor of −1 stays as it is.</summary>
    public static void setAttributes(DYAttributeData attributeData, float baseValue, float maxValue, float minValue)
    {
        attributeData._baseValue = baseValue;
        if (maxValue != -1)
            attributeData._maxValue = maxValue;
        if (minValue != -1)
            attributeData._minValue = minValue;
        updateAttributes(attributeData);
    }

    /// <summary>A cap or floor below 0 doesn't count.</summary>
    public static void updateAttributes(DYAttributeData attributeData)
    {
        // This also refreshes _value, so it must run before the next line reads it.
        float cap = Attribute.count(attributeData);
        attributeData.value = attributeData._value;
        if (cap >= 0)
            attributeData.value = MathF.Min(attributeData.value, cap);
        if (attributeData._minValue >= 0)
            attributeData.value = MathF.Max(attributeData.value, attributeData._minValue);
    }
}
