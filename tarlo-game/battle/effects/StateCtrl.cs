namespace Battle;

/// <summary>A unit's states: at most one abnormal one and one immunity, which keeps its state off. Any others stand beside them.</summary>
public sealed class StateCtrl(BattleUnit owner)
{
    private static readonly int[] ABNORMAL_STATE = [EnumStateType.imprison, EnumStateType.restrain, EnumStateType.weak, EnumStateType.silence];
    /// <summary>In the order of the states that they keep off.</summary>
    private static readonly int[] IMMUNE_STATE = [EnumStateType.immuneImprison, EnumStateType.immuneRestrain, EnumStateType.immuneWeak, EnumStateType.immuneSilence];

    /// <summary>By their types.</summary>
    internal readonly SMap<int, StateObj> stateSMap = new();

    public bool hasState(int stateType) => getRemainRound(stateType) > 0;

    public int getRemainRound(int state) => stateSMap.get(state)?.remainRound ?? 0;

    public bool isAnyAbnormal
    {
        get
        {
            foreach (int type in ABNORMAL_STATE)
                if (hasState(type))
                    return true;
            return false;
        }
    }

    public static bool isImmune(int type) => IMMUNE_STATE.Contains(type);

    public static bool isAbnormal(int type) => ABNORMAL_STATE.Contains(type);

    /// <summary>The unit is immune against that abnormal state.</summary>
    public bool hasTheImmuneSprcialAbnormal(int abnormalType) =>
        counterpart(ABNORMAL_STATE, abnormalType, IMMUNE_STATE) is not EnumStateType.none and var immunity && hasState(immunity);

    /// <summary>The abnormal state that an immunity keeps off.</summary>
    public static int getTheAbnormalSpecialImmune(int immuneType) => counterpart(IMMUNE_STATE, immuneType, ABNORMAL_STATE);

    private static int counterpart(int[] family, int type, int[] other)
    {
        int place = Array.IndexOf(family, type);
        return place >= 0 && place < other.Length ? other[place] : EnumStateType.none;
    }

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
        if (isImmune(type))
            removeStates(getOtherImmuneState(type));
        else if (isAbnormal(type))
            removeStates(getOtherAbnormalState(type));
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

    private void removeStates(SList<int> types)
    {
        foreach (int type in types)
            removeStateObj(type);
    }

    public void removeStateObj(int type)
    {
        if (stateSMap.remove(type) != null)
            owner.stateChange(BattleUnit.REMOVED);
    }

    public void destory() => stateSMap.clear();
}
