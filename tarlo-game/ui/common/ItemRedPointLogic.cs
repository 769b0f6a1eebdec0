using System.Globalization;

namespace TarloGame;

/// <summary>A badge: lit while one of its own conditions counts something, or while a badge of a child tag is lit.</summary>
public partial class ItemRedPointLogic
{
    private const float _size = 40, _margin = 18;

    private static readonly Dictionary<int, List<ItemRedPointLogic>> _logicDict = [], _logicParentDict = [];

    /// <summary>Forgets all badges: a new game begins in the same process.</summary>
    public static void reset()
    {
        _logicDict.Clear();
        _logicParentDict.Clear();
    }

    private readonly Dictionary<int, Func<int>> _funcDict = [];
    private int _tag, _parentRedTag, _redCount;
    private int _lastSerial;

    public int redCount
    {
        get => _redCount;
        set
        {
            _redCount = value;
            model.numLb.text = value.ToString(CultureInfo.InvariantCulture);
            if (model.numLb.visible)
                fit();
        }
    }

    /// <summary>Grows to the left, away from what stands beside its owner.</summary>
    private void fit()
    {
        float width = Math.Max(_size, model.numLb.textWidth + _margin);
        model.x -= width - model.width;
        model.width = width;
    }

    /// <summary>Binds the badge to a row of the badge table and to the parent that stands there. 0 does nothing.</summary>
    public void initConfigData(int id)
    {
        if (id == 0)
            return;
        bool isFirst = _tag == 0;
        bindTag(id);
        if (isFirst && GRedPointConfig.getG(id) is { parentID: not 0 } row)
            setParentTag(row.parentID);
    }

    public void bindTag(int tag)
    {
        if (tag == 0)
            Ctrl.errorLog("[RedPointLogic] 绑定 tag 不可 == 0 ");
        else if (_tag != 0)
            Ctrl.errorLog("[RedPointLogic] 绑定 tag 不可更换 ");
        else
            enter(_logicDict, _tag = tag);
    }

    /// <summary>The badge that is lit as long as this one is.</summary>
    public void setParentTag(int tag)
    {
        if (_tag == 0)
            Ctrl.errorLog("[RedPointLogic] 先绑定自己的tag ");
        else if (_parentRedTag != 0)
            Ctrl.errorLog("[RedPointLogic] 已经绑定一个父，不可更换 ");
        else
            enter(_logicParentDict, _parentRedTag = tag);
    }

    public override void onParseFromParent()
    {
        if (int.TryParse(model.data, out int id))
            initConfigData(id);
    }

    /// <summary>Answers the number by which the condition can be removed.</summary>
    public int addRefreshConditionFunc(Func<int> condition)
    {
        _funcDict.Add(++_lastSerial, condition);
        return _lastSerial;
    }

    public bool removeRefreshConditionFunc(int serial) => _funcDict.Remove(serial);

    public void refreshRed()
    {
        if (IsDisposed())
            return;
        bool wasLit = model.visible;
        bool isLit = _logicParentDict.TryGetValue(_tag, out List<ItemRedPointLogic>? children) && children.Any(child => child.model.visible);
        if (!isLit && _funcDict.Count > 0)
        {
            redCount = _funcDict.Values.Sum(condition => condition());
            isLit = redCount > 0;
        }
        model.visible = isLit;
        if (wasLit != isLit && _logicDict.TryGetValue(_parentRedTag, out List<ItemRedPointLogic>? parents))
            foreach (ItemRedPointLogic parent in parents.ToArray())
                parent.refreshRed();
    }

    public override void onDispose()
    {
        base.onDispose();
        _funcDict.Clear();
        leave(_logicDict, _tag);
        leave(_logicParentDict, _parentRedTag);
        _tag = _parentRedTag = 0;
    }

    private void enter(Dictionary<int, List<ItemRedPointLogic>> badges, int tag)
    {
        if (!badges.TryGetValue(tag, out List<ItemRedPointLogic>? same))
            badges.Add(tag, same = []);
        same.Add(this);
    }

    private void leave(Dictionary<int, List<ItemRedPointLogic>> badges, int tag)
    {
        if (badges.TryGetValue(tag, out List<ItemRedPointLogic>? same) && same.Remove(this) && same.Count == 0)
            badges.Remove(tag);
    }
}
