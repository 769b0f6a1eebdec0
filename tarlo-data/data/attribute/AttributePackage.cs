using System.Text;

namespace TarloData;

/// <summary>All attributes of a unit or sprite: recorded values, the links between them, and timed changes.</summary>
public sealed class AttributePackage
{
    /// <summary>Room for timed changes of an attribute and for recorded values of a package; both grow.</summary>
    internal const int defaultActionLen = 5, defaultRecordLen = 10;

    /// <summary>Kinds of timed changes.</summary>
    public static class EnumAttributesAction
    {
        public const int ADD = 1;
        public const int MUL = 2;
        /// <summary>Raises the cap.</summary>
        public const int MAX = 3;
    }

    /// <summary>How a link acts.</summary>
    public static class EnumAttrbuteMergeType
    {
        public const int mulValue = 1;
        public const int addValue = 2;
        public const int subValue = 3;
        public const int mulMax = 4;
        public const int addMax = 5;
        public const int size = 6;
    }

    /// <summary>How recorded values of one attribute combine.</summary>
    public static class EnumAttributeMargeType
    {
        public const short add = 1;
        /// <summary>The highest counts.</summary>
        public const short max = 2;
    }

    /// <summary>Whose attributes the links between two units change.</summary>
    public static class EnumAttributeOpposeMargeType
    {
        public const short own = 1;
        public const short other = 2;
        public const short all = 3;
    }

    internal static readonly IAttributeMergeHandle?[] mergeHandle =
        [null, new MulMergeHandle(), new AddMergeHandle(), new SubMergeHandle(), new MulMaxMergeHandle(), new AddMaxMergeHandle()];

    private static AttributeLinks _links = new([]);

    private readonly AttributeData[] _values = new AttributeData[GAttributeType.size];
    private readonly float[] _maxValue = new float[GAttributeType.size];
    private int _actionSerialID = 1;
    private AttributeArrayMap _recordDict = new(defaultRecordLen);

    /// <summary>A label for the log.</summary>
    public string tag;

    public AttributePackage(string tag = "")
    {
        this.tag = tag;
        for (int i = 0; i < _values.Length; i++)
            _values[i] = new AttributeData();
    }

    private AttributePackage(AttributePackage from)
    {
        tag = from.tag;
        for (int i = 0; i < _values.Length; i++)
            _values[i] = from._values[i].clone();
        from._maxValue.CopyTo(_maxValue, 0);
        _actionSerialID = from._actionSerialID;
        _recordDict = from._recordDict.clone();
    }

    /// <summary>Takes over the attribute table; called once, before any package is used.</summary>
    public static void initConfig() => _links = new AttributeLinks(GAttributeConfig.getGDic() ?? []);

    /// <summary>The attribute acts through others of the same unit.</summary>
    public static bool raisesOthers(int type) => _links.ownLinkCfg[type].Length > 0;

    /// <summary>The value in use.</summary>
    public float this[int type] => _values[type].value;

    /// <summary>The value without timed changes.</summary>
    public float baseValue(int type) => _values[type].baseValue;

    /// <summary>Records a base value; answers the serial by which it can be taken off, −1 for an unknown type.</summary>
    public int addAttribute(int type, float value)
    {
        if (type < 0 || type >= GAttributeType.size)
        {
            Ctrl.errorLog("添加了不存在的属性 tag:" + type);
            return -1;
        }
        int serial = addRecord(type, ref value);
        doAddAttribute(type, value);
        return serial;
    }

    /// <summary>Remembers a value. Of values that don't add up, the highest so far takes its place.</summary>
    private int addRecord(int type, ref float value)
    {
        _recordDict.add(_actionSerialID, type, value);
        if (countsHighest(type))
            value = _maxValue[type] = Math.Max(_maxValue[type], value);
        return _actionSerialID++;
    }

    private void doAddAttribute(int type, float value)
    {
        if (countsHighest(type))
            _values[type].setRecordedValue(value);
        else
            _values[type].addRecordedValue(value);
        bindMergeAttribute(type);
    }

    public bool removeAttribute(int serialID)
    {
        if (!removeRecord(serialID, out int type, out float value))
        {
            Ctrl.errorLog("找不到对应属性添加记录 _serialID:" + serialID);
            return false;
        }
        doRemoveAttribute(type, value);
        return true;
    }

    private bool removeRecord(int serialID, out int type, out float value)
    {
        if (!_recordDict.remove(serialID, out type, out value) || type == 0)
            return false;
        if (countsHighest(type) && value == _maxValue[type])
            _maxValue[type] = highestRecord(type);
        return true;
    }

    private void doRemoveAttribute(int type, float value)
    {
        if (countsHighest(type))
            _values[type].setRecordedValue(_maxValue[type]);
        else
            _values[type].addRecordedValue(-value);
        bindMergeAttribute(type);
    }

    /// <summary>Puts a timed change on an attribute; the serial counts for this attribute only.</summary>
    /// <param name="actionType">One of <see cref="EnumAttributesAction"/>.</param>
    public int addAction(int attributeType, int actionType, float actionValue)
    {
        int serial = _values[attributeType].addAction(actionType, actionValue);
        bindMergeAttributeWithChild(attributeType);
        return serial;
    }

    public void removeAction(int attributeType, int serialID)
    {
        _values[attributeType].removeAction(serialID);
        bindMergeAttributeWithChild(attributeType);
    }

    /// <summary>Visits every attribute with its value in use.</summary>
    public void forEach(Action<int, float> action)
    {
        for (int type = 1; type < _values.Length; type++)
            action(type, _values[type].value);
    }

    public void forEachBase(Action<int, float> action)
    {
        for (int type = 1; type < _values.Length; type++)
            action(type, _values[type].baseValue);
    }

    public AttributePackage clone() => new(this);

    /// <summary>Merges the links of attacker and defender into each other while the function runs.</summary>
    /// <param name="opposeType">One of <see cref="EnumAttributeOpposeMargeType"/>.</param>
    /// <param name="excludeFlags">Attributes whose links don't count this time.</param>
    public static void handleOpposeMerge(AttributePackage pkg1, AttributePackage pkg2, Action mergeOver, int opposeType, bool[]? excludeFlags)
    {
        pkg1.poopseMergeTo(pkg2, false, opposeType, excludeFlags);
        try
        {
            mergeOver();
        }
        finally
        {
            pkg1.poopseMergeTo(pkg2, true, opposeType, excludeFlags);
        }
    }

    /// <summary>One pass over the links to another package: merges them, or with <paramref name="isReverseMerge"/> takes them off.</summary>
    public void poopseMergeTo(AttributePackage target, bool isReverseMerge, int opposeType, bool[]? excludeFlags)
    {
        for (int source = 0; source < _values.Length; source++)
        {
            if (_links.otherLinkCfg[source].Length == 0 || excludeFlags != null && source < excludeFlags.Length && excludeFlags[source])
                continue;
            foreach (int type in _links.otherLinkCfg[source])
            {
                if (opposeType is EnumAttributeOpposeMargeType.other or EnumAttributeOpposeMargeType.all)
                    target.oppose(type, source, this, isReverseMerge);
                if (opposeType is EnumAttributeOpposeMargeType.own or EnumAttributeOpposeMargeType.all)
                    oppose(type, source, target, isReverseMerge);
            }
        }
    }

    /// <summary>Writes all attributes to the log.</summary>
    public void showInfo(string info)
    {
        var text = new StringBuilder(info);
        for (int type = 1; type < _values.Length; type++)
            text.Append('\n').Append(GAttributeConfig.getG(type)?.describe).Append(' ').Append(_values[type].value)
                .Append(' ').Append(_values[type].originalValue).Append(' ').Append(_values[type].getActionsInfo());
        Ctrl.print(text.ToString());
    }

    private void oppose(int type, int source, AttributePackage from, bool isReverse)
    {
        if (isReverse)
            _values[type].endOppose();
        else if (mergeHandle[_links.attributeMergeTypeArr[source]] is { } handle)
            _values[type].oppose(handle, from._values[source]);
        bindMergeAttribute(type);
    }

    /// <summary>Links an attribute anew: what acts on it, then what it acts on.</summary>
    private void bindMergeAttribute(int type)
    {
        _values[type].startLinks();
        foreach (int feeder in _links.ownReverseLinkCfg[type])
            mergeHandle[_links.attributeMergeTypeArr[feeder]]?.onMerge(ref _values[type], _values[feeder]);
        bindMergeAttributeWithChild(type);
    }

    private void bindMergeAttributeWithChild(int type)
    {
        foreach (int target in _links.ownLinkCfg[type])
            bindMergeAttribute(target);
    }

    private static bool countsHighest(int type) => _links.attributeAddRuleArr[type] == EnumAttributeMargeType.max;

    private float highestRecord(int type)
    {
        float highest = 0;
        for (int i = 0; i < _recordDict.count; i++)
            if (_recordDict.get(i) is var record && record.type == type)
                highest = Math.Max(highest, record.value);
        return highest;
    }
}
