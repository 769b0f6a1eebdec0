namespace TarloData;

/// <summary>An attribute as a record of its own, beside those that lie in an <see cref="AttributePackage"/>. <see cref="Attribute"/> changes it.</summary>
[DynamicData(EnumDynamicType.attribute)]
public partial class DYAttributeData
{
    /// <summary>Stand for no cap and no floor.</summary>
    public const int maxValue = int.MaxValue, minValue = int.MinValue;

    /// <summary>The value in use.</summary>
    public float value;

    /// <summary>The value before cap and floor.</summary>
    internal float _value;
    internal float _baseValue, _maxValue = maxValue, _minValue;
    internal SMap<long, DYAttributeActionData> _actionDict = new();

    /// <summary>The value without its changes.</summary>
    public float baseValue => _baseValue;

    /// <param name="maxValue">−1 for no cap.</param>
    /// <param name="minValue">−1 for no floor.</param>
    public static DYAttributeData create(float baseValue, float maxValue, float minValue)
    {
        var data = create(baseValue);
        data._maxValue = maxValue == -1 ? DYAttributeData.maxValue : maxValue;
        data._minValue = minValue == -1 ? DYAttributeData.minValue : minValue;
        return data;
    }

    public static DYAttributeData create(float scrValue)
    {
        var data = create();
        data.value = data._value = data._baseValue = scrValue;
        return data;
    }

    public override void onUse()
    {
        base.onUse();
        value = _value = _baseValue = _minValue = 0;
        _maxValue = maxValue;
        _actionDict = new SMap<long, DYAttributeActionData>();
    }
}
