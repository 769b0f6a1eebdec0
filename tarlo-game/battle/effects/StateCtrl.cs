namespace Battle;

/// <summary>A unit's abnormal states and immunities: at most one of each family. An immunity keeps its state off.</summary>
public sealed class StateCtrl(BattleUnit owner)
{
    private const int _immunityOffset = EnumStateType.immuneImprison - EnumStateType.imprison;

    /// <summary>Rounds left by type, and the order in which the types came.</summary>
    private readonly int[] _rounds = new int[EnumStateType.immuneSilence + 1];
    private readonly SList<int> _types = new();

    public bool hasState(int stateType) => _rounds[stateType] > 0;

    public int getRemainRound(int state) => _rounds[state];

    public static bool isImmune(int type) => type is >= EnumStateType.immuneImprison and <= EnumStateType.immuneSilence;

    public static bool isAbnormal(int type) => type is >= EnumStateType.imprison and <= EnumStateType.silence;

    /// <summary>The unit is immune against that abnormal state.</summary>
    public bool hasTheImmuneSprcialAbnormal(int abnormalType) => isAbnormal(abnormalType) && hasState(abnormalType + _immunityOffset);

    /// <summary>The abnormal state that an immunity keeps off.</summary>
    public static int getTheAbnormalSpecialImmune(int immuneType) => isImmune(immuneType) ? immuneType - _immunityOffset : 0;

    // ---- coming: see BattleUnit.targetAddStateObj ----

    /// <summary>Takes off the others of a state's family.</summary>
    internal void removeOtherStateSameType(int stateKey)
    {
        int type = GBattleStateConfig.getG(stateKey)!.type;
        foreach (int other in _types.clone())
            if (other != type && isImmune(other) == isImmune(type))
                removeStateObj(other);
    }

    /// <summary>Whether a state can come on; what it replaces goes.</summary>
    internal bool checkAddState(int stateKey)
    {
        GBattleStateConfig config = GBattleStateConfig.getG(stateKey)!;
        if (hasTheImmuneSprcialAbnormal(config.type))
        {
            if (BattleDriver.openLog)
                Ctrl.log("异常状态" + config.type + "具有对应的免疫状态，添加无效");
            return false;
        }
        // The longer one stays.
        if (config.round < _rounds[config.type])
            return false;
        removeStateObj(config.type);
        removeStateObj(getTheAbnormalSpecialImmune(config.type));
        return true;
    }

    internal void addStateObj(int stateKey)
    {
        GBattleStateConfig config = GBattleStateConfig.getG(stateKey)!;
        _types.add(config.type);
        _rounds[config.type] = config.round;
        owner.stateChangeHandle?.Invoke();
    }

    // ---- going ----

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

    public void removeStateObj(int type)
    {
        if (!_types.removeObj(type))
            return;
        _rounds[type] = 0;
        owner.stateChangeHandle?.Invoke();
    }
}
