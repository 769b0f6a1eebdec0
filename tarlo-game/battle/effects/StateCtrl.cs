namespace Battle;

/// <summary>A unit's abnormal states and immunities: at most one of each family. An immunity keeps its state off.</summary>
public sealed class StateCtrl(BattleUnit owner)
{
    private const int _immunityOffset = EnumStateType.immuneImprison - EnumStateType.imprison;

    /// <summary>Rounds left by type, and the order in which the types came.</summary>
    private readonly int[] _rounds = new int[EnumStateType.immuneSilence + 1];
    private readonly SList<int> _types = new();

    public bool hasState(int stateType) => _rounds[stateType] > 0;

    public int getRemainRound(int stateType) => _rounds[stateType];

    private static bool isImmune(int type) => type >= EnumStateType.immuneImprison;

    /// <summary>Tries to put a state on. Others of its family go, also when it is refused then.</summary>
    public void addState(int stateKey)
    {
        GBattleStateConfig config = GBattleStateConfig.getG(stateKey)!;
        int type = config.type;
        foreach (int other in _types.clone())
            if (other != type && isImmune(other) == isImmune(type))
                removeStateObj(other);
        if (!isImmune(type) && hasState(type + _immunityOffset))
        {
            if (BattleDriver.openLog)
                Ctrl.log("异常状态" + type + "具有对应的免疫状态，添加无效");
            return;
        }
        // The longer one stays.
        if (config.round < _rounds[type])
            return;
        removeStateObj(type);
        if (isImmune(type))
            removeStateObj(type - _immunityOffset);
        _types.add(type);
        _rounds[type] = config.round;
        owner.stateChangeHandle?.Invoke();
        owner.onAddStateObjEvent(type);
    }

    /// <summary>The carrier has acted.</summary>
    public void reduceAbnoramlRemainRound()
    {
        if (_types.isEmpty())
            return;
        foreach (int type in _types)
            _rounds[type]--;
        foreach (int type in _types.clone())
            if (_rounds[type] <= 0)
                removeStateObj(type);
    }

    public void removeAllStateObj()
    {
        foreach (int type in _types.clone())
            removeStateObj(type);
    }

    private void removeStateObj(int type)
    {
        if (!_types.removeObj(type))
            return;
        _rounds[type] = 0;
        owner.stateChangeHandle?.Invoke();
    }
}
