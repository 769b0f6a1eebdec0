/*
 * Builds attribute records from configuration and keeps their values in step with the changes laid
 * on them. Each change is stored in the record's _actionDict under its serial id, and adding or
 * removing one recomputes the value from the untouched base instead of undoing arithmetic. The
 * computation has two stages: count combines base and changes, then updateAttributes applies cap
 * and floor.
 */
namespace TarloData;

/// <summary>Makes and changes attribute records.</summary>
public static class Attribute
{
    /// <summary>An item for each type whose value isn't 0, scaled and rounded to what the type shows.</summary>
    public static SList<DYAttributeItemData> createAttributeItemArr(SMap<int, float> attributeConfigs, float ratio)
    {
        var items = new SList<DYAttributeItemData>();
        foreach (var (type, value) in attributeConfigs.entrySet().Select(entry => (entry.key, entry.value)))
        {
            if (value == 0)
                continue;
            // Percent types are rounded as shown, then scaled back: 0.12346 at ratio 1 becomes
            // 12.346, then 12.35, and is stored as 0.1235.
            float unit = GAttributeConfig.getG(type)?.showFormat == "%" ? 100 : 1;
            items.add(createAttributeItem(type, MathF.Round(value * unit * ratio, 2, MidpointRounding.AwayFromZero) / unit));
        }
        return items;
    }

    public static DYAttributeItemData createAttributeItem(int key, float value)
    {
        var type = GAttributeConfig.getG(key);
        // An unknown type gets −1 for both limits, which the record reads as no cap and no floor.
        return DYAttributeItemData.create(key, createAttributes(value, type?.valueMax ?? -1, type?.valueMin ?? -1), value);
    }

    public static DYAttributeData createAttributes(float baseValue, float maxValue, float minValue) => DYAttributeData.create(baseValue, maxValue, minValue);

    /// <param name="actionType">One of <see cref="AttributePackage.EnumAttributesAction"/>.</param>
    /// <returns>The serial id by which the change is taken off again.</returns>
    public static long addAttributes(DYAttributeData attr, float value, int actionType)
    {
        var change = DYAttributeActionData.create();
        (change.value, change.actionType) = (value, actionType);
        attr._actionDict.put(change.serialID, change);
        updateAttributes(attr);
        return change.serialID;
    }

    public static bool removeAttributes(DYAttributeData attr, long serialId)
    {
        // An unknown id answers false and leaves the record as it was.
        if (attr._actionDict.get(serialId) is not { } change)
            return false;
        attr._actionDict.remove(serialId);
        change.dispose();
        updateAttributes(attr);
        return true;
    }

    public static void updateAttributes(DYAttributeData attr)
    {
        float cap = count(attr);
        // The floor comes last, so it wins where it lies above the cap.
        attr.value = MathF.Max(MathF.Min(attr._value, cap), attr._minValue);
    }

    /// <summary>Puts the changes on the base and answers the cap.</summary>
    internal static float count(DYAttributeData attr)
    {
        // Additions are summed before the factors apply, so the order of changes doesn't matter:
        // base 100 with ADD 20 and MUL 1.5 gives 180. MAX moves only the cap.
        float sum = attr._baseValue, factor = 1, cap = attr._maxValue;
        foreach (DYAttributeActionData change in attr._actionDict)
            switch (change.actionType)
            {
                case AttributePackage.EnumAttributesAction.ADD: sum += change.value; break;
                case AttributePackage.EnumAttributesAction.MUL: factor *= change.value; break;
                case AttributePackage.EnumAttributesAction.MAX: cap += change.value; break;
            }
        attr._value = sum * factor;
        return cap;
    }
}
