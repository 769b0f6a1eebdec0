namespace Battle;

/// <summary>A unit's abnormal states and immunities: at most one of each family. An immunity keeps its state off.</summary>
public sealed class StateCtrl(BattleUnit owner)
{
    private const int _immunityOffset = EnumStateType.immuneImprison - EnumStateType.imprison;

    private static readonly int[] ABNORMAL_STATE = [EnumStateType.imprison, EnumStateType.restrain, EnumStateType.weak, EnumStateType.silence];
    private static readonly int[] IMMUNE_STATE = [.. ABNORMAL_STATE.Select(type => type + _immunityOffset)];

    /// <summary>By their types.</summary>
    internal readonly SMap<int, StateObj> stateSMap = new();

    public bool hasState(int stateType) => getRemainRound(stateType) > 0;

    public int getRemainRound(int state) => stateSMap.get(state)?.remainRound ?? 0;

    public static bool isImmune(int type) => IMMUNE_STATE.Contains(type);

    public static bool isAbnormal(int type) => ABNORMAL_STATE.Contains(type);

    /// <summary>The unit is immune against that abnormal state.</summary>
    public bool hasTheImmuneSprcialAbnormal(int abnormalType) => isAbnormal(abnormalType) && hasState(abnormalType + _immunityOffset);

    /// <summary>The abnormal state that an immunity keeps off.</summary>
    public static int getTheAbnormalSpecialImmune(int immuneType) => isImmune(immuneType) ? immuneType - _immunityOffset : 0;

    /// <summary>The immunities that the unit has beside the given one.</summary>
    public SList<int> getOtherImmuneState(int immuneType) => getOthers(IMMUNE_STATE, immuneType);

    public SList<int> getOtherAbnormalState(int abnormalType) => getOthers(ABNORMAL_STATE, abnormalType);

    private SList<int> getOthers(int[] family, int without)
    {
        var found = new SList<int>();
        foreach (int type in family)
            if (type != without && stateSMap.contains(type))
                found.add(type);
        return found;
    }

    // ---- coming: see BattleUnit.targetAddStateObj ----

    /// <summary>Takes off the others of a state's family.</summary>
    internal void removeOtherStateSameType(int stateKey)
    {
        int type = GBattleStateConfig.getG(stateKey)!.type;
        foreach (int other in isImmune(type) ? getOtherImmuneState(type) : getOtherAbnormalState(type))
            removeStateObj(other);
    }

    /// <summary>Whether a state can come on; what it replaces goes.</summary>
    internal bool checkAddState(int stateKey)
    {
        GBattleStateConfig config = GBattleStateConfig.getG(stateKey)!;
        if (hasTheImmuneSprcialAbnormal(config.type))
        {
            Ctrl.log("异常状态" + config.type + "具有对应的免疫状态，添加无效");
            return false;
        }
        // The longer one stays.
        if (config.round < getRemainRound(config.type))
            return false;
        removeStateObj(config.type);
        if (isImmune(config.type))
            removeStateObj(getTheAbnormalSpecialImmune(config.type));
        return true;
    }

    /// <returns>The state's serial id.</returns>
    internal long addStateObj(int stateKey, BattleUnit caster)
    {
        var state = new StateObj(GBattleStateConfig.getG(stateKey)!, caster, owner);
        stateSMap.put(state.stateConfig.type, state);
        owner.stateChange(BattleUnit.ADDED);
        return state.serialID;
    }

    // ---- going ----

    /// <summary>The carrier has acted.</summary>
    public void reduceAbnoramlRemainRound()
    {
        foreach (StateObj state in stateSMap)
            state.reduceRemainRound();
        removeWhere(static state => !state.isValiable);
    }

    public void removeAllStateObj() => removeWhere(static _ => true);

    private void removeWhere(Func<StateObj, bool> isOver)
    {
        if (stateSMap.isEmpty())
            return;
        foreach (int type in stateSMap.getSortedMapKeys())
            if (stateSMap.get(type) is { } state && isOver(state))
                removeStateObj(type);
    }

    public void removeStateObj(int type)
    {
        if (stateSMap.remove(type) != null)
            owner.stateChange(BattleUnit.REMOVED);
    }

    public void destory() => stateSMap.clear();
}
