using System.Globalization;

namespace TarloGame;

/// <summary>A badge: lit while one of its own conditions counts something, or while a badge of a child tag is lit.</summary>
public partial class ItemRedPointLogic
{
    private static readonly Dictionary<int, List<ItemRedPointLogic>> _byTag = [], _byParent = [];

    /// <summary>Forgets all badges: a new game begins in the same process.</summary>
    public static void reset()
    {
        _byTag.Clear();
        _byParent.Clear();
    }

    private readonly Dictionary<int, Func<int>> _conditions = [];
    private int _tag, _parentTag, _redCount;
    private int _lastCondition;

    public int redCount
    {
        get => _redCount;
        set
        {
            _redCount = value;
            model.numLb.text = value.ToString(CultureInfo.InvariantCulture);
        }
    }

    /// <summary>Binds the badge to a row of the badge table and to the parent that stands there. 0 does nothing.</summary>
    public void initConfigData(int id)
    {
        if (id == 0)
            return;
        if (_tag != 0)
        {
            Ctrl.errorLog("[RedPointLogic] 绑定 tag 不可更换 ");
            return;
        }
        enter(_byTag, _tag = id);
        if (GRedPointConfig.getG(id) is { parentID: not 0 } row)
            enter(_byParent, _parentTag = row.parentID);
    }

    public override void onParseFromParent()
    {
        if (int.TryParse(model.data, out int id))
            initConfigData(id);
    }

    /// <summary>Answers the number by which the condition can be removed.</summary>
    public int addRefreshConditionFunc(Func<int> condition)
    {
        _conditions.Add(++_lastCondition, condition);
        return _lastCondition;
    }

    public bool removeRefreshConditionFunc(int serial) => _conditions.Remove(serial);

    public void refreshRed()
    {
        if (IsDisposed())
            return;
        bool wasLit = model.visible;
        bool isLit = _byParent.TryGetValue(_tag, out List<ItemRedPointLogic>? children) && children.Any(child => child.model.visible);
        if (!isLit && _conditions.Count > 0)
        {
            redCount = _conditions.Values.Sum(condition => condition());
            isLit = redCount > 0;
        }
        model.visible = isLit;
        if (wasLit != isLit && _byTag.TryGetValue(_parentTag, out List<ItemRedPointLogic>? parents))
            foreach (ItemRedPointLogic parent in parents.ToArray())
                parent.refreshRed();
    }

    public override void onDispose()
    {
        base.onDispose();
        _conditions.Clear();
        leave(_byTag, _tag);
        leave(_byParent, _parentTag);
        _tag = _parentTag = 0;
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
