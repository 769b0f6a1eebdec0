using System.Text;

namespace TarloData;

/// <summary>
/// One attribute of a package. Its base grows in three layers: what was recorded, what the other side of a fight does to
/// it, and what the unit's own attributes link into it. A layer comes off by going back to the one below, never by
/// undoing a sum. On top lie the timed changes.
/// </summary>
public struct AttributeData
{
    private const float _unlimited = 2147483648f;

    private int _actionSerialID = 1;
    private float _useValue, _value;
    private float _recordedValue, _opposedValue, _baseValue;
    private float _maxValue, _opposedMaxValue, _linkedMaxValue;
    private readonly float _minValue;
    private AttributeArrayMap _actionDict = new(AttributePackage.defaultActionLen);

    public AttributeData() : this(0) { }

    public AttributeData(float value, float min = -_unlimited, float max = _unlimited)
    {
        _recordedValue = _opposedValue = _baseValue = value;
        _maxValue = _opposedMaxValue = _linkedMaxValue = max;
        _minValue = min;
        refreshValue();
    }

    /// <summary>The value in use.</summary>
    public readonly float value => _useValue;

    /// <summary>The value before cap and floor.</summary>
    public readonly float originalValue => _value;

    /// <summary>The value without timed changes.</summary>
    public readonly float baseValue => _baseValue;

    // ---- the recorded layer ----

    public void setRecordedValue(float value)
    {
        _opposedValue += value - _recordedValue;
        _recordedValue = value;
    }

    public void addRecordedValue(float value) => setRecordedValue(_recordedValue + value);

    // ---- the other side's layer ----

    /// <summary>Lets a link of the other side act on the layer below the own links.</summary>
    internal void oppose(IAttributeMergeHandle handle, in AttributeData link)
    {
        startLinks();
        handle.onMerge(ref this, link);
        (_opposedValue, _opposedMaxValue) = (_baseValue, _linkedMaxValue);
    }

    internal void endOppose() => (_opposedValue, _opposedMaxValue) = (_recordedValue, _maxValue);

    // ---- the layer of the own links ----

    /// <summary>Takes the own links off; they are merged again one after the other.</summary>
    internal void startLinks()
    {
        (_baseValue, _linkedMaxValue) = (_opposedValue, _opposedMaxValue);
        refreshValue();
    }

    public void addBaseValue(float value) => setBaseValue(_baseValue + value);

    public void mulBaseValue(float value) => setBaseValue(_baseValue * value);

    public void setBaseValue(float value)
    {
        _baseValue = value;
        refreshValue();
    }

    /// <summary>Raises the base like <see cref="addBaseValue"/>; the cap stays.</summary>
    public void addMaxValue(float value) => addBaseValue(value);

    public void mulMaxValue(float value) => setMaxValue(_linkedMaxValue * value);

    public void setMaxValue(float value)
    {
        _linkedMaxValue = value;
        refreshValue();
    }

    // ---- timed changes ----

    /// <param name="type">One of <see cref="AttributePackage.EnumAttributesAction"/>.</param>
    /// <returns>The serial by which the change is taken off again; each attribute counts its own.</returns>
    public int addAction(int type, float value)
    {
        _actionDict.add(_actionSerialID, type, value);
        refreshValue();
        return _actionSerialID++;
    }

    public void removeAction(int serialID)
    {
        if (_actionDict.remove(serialID, out _, out _))
            refreshValue();
    }

    public void clearActions()
    {
        _actionDict = new AttributeArrayMap(AttributePackage.defaultActionLen);
        refreshValue();
    }

    public void refreshValue()
    {
        float sum = _baseValue, factor = 1, cap = _linkedMaxValue;
        for (int i = 0; i < _actionDict.count; i++)
        {
            var (_, type, change) = _actionDict.get(i);
            if (type == AttributePackage.EnumAttributesAction.ADD)
                sum += change;
            else if (type == AttributePackage.EnumAttributesAction.MUL)
                factor *= change;
            else if (type == AttributePackage.EnumAttributesAction.MAX)
                cap += change;
        }
        _value = sum * factor;
        _useValue = Math.Max(Math.Min(_value, cap), _minValue);
    }

    public readonly AttributeData clone() => this with { _actionDict = _actionDict.clone() };

    /// <summary>The timed changes as a text.</summary>
    public readonly string getActionsInfo()
    {
        var text = new StringBuilder();
        _actionDict.forEach((serial, type, change) => text.Append($"( serialID:{serial} {(type switch { 1 => "加", 2 => "乘", _ => "最大值" })} {change} ) "));
        return text.ToString();
    }
}
