namespace Battle;

/// <summary>A timed change of one attribute.</summary>
public sealed class BuffObj(GBattleBuffConfig config)
{
    public readonly GBattleBuffConfig buffConfig = config;
    public int remainRound = config.round;
    /// <summary>Its change in the carrier's attributes.</summary>
    internal int effectSerialID;

    /// <summary>One of <see cref="EnumBuffType"/>.</summary>
    public int buffType => buffConfig.value > 0 ? EnumBuffType.buff : EnumBuffType.debuff;
}

/// <summary>A unit's buffs, in the order in which they came.</summary>
public sealed class BuffCtrl(BattleUnit owner)
{
    private readonly SList<BuffObj> _buffs = new();

    /// <summary>Puts a buff on. One that is there already doesn't add up; its rounds begin anew.</summary>
    public void addBuff(int buffCfgID)
    {
        GBattleBuffConfig config = GBattleBuffConfig.getG(buffCfgID)!;
        foreach (BuffObj known in _buffs)
            if (known.buffConfig == config)
            {
                known.remainRound = config.round;
                return;
            }
        _buffs.add(new BuffObj(config)
        {
            effectSerialID = owner.dyUnitData.attrPackage.addAction(config.attributeKey, AttributePackage.EnumAttributesAction.ADD, config.value),
        });
    }

    /// <summary>The carrier has acted.</summary>
    public void reducebuffRemainRound()
    {
        foreach (BuffObj buff in _buffs)
            buff.remainRound--;
        removeWhere(static buff => buff.remainRound <= 0);
    }

    public void removeAllBuff() => removeWhere(static buff => buff.buffType == EnumBuffType.buff);

    public void removeAllDebuff() => removeWhere(static buff => buff.buffType == EnumBuffType.debuff);

    private void removeWhere(Func<BuffObj, bool> isOver)
    {
        for (int i = 0; i < _buffs.size();)
            if (isOver(_buffs[i]))
                removeBuff(_buffs[i]);
            else
                i++;
    }

    public void removeBuff(BuffObj buffObj)
    {
        // The fallen keep their last values.
        if (_buffs.removeObj(buffObj) && owner.isAlive)
            owner.dyUnitData.attrPackage.removeAction(buffObj.buffConfig.attributeKey, buffObj.effectSerialID);
    }

    public bool hasTypeBuff(int type)
    {
        foreach (BuffObj buff in _buffs)
            if (buff.buffType == type && buff.remainRound > 0)
                return true;
        return false;
    }

    /// <summary>The most rounds that a buff of each <see cref="EnumBuffType"/> has left.</summary>
    public int[] getBuffMaxRound()
    {
        int[] most = new int[EnumBuffType.Length];
        foreach (BuffObj buff in _buffs)
            most[buff.buffType] = Math.Max(most[buff.buffType], buff.remainRound);
        return most;
    }

    /// <summary>How many buffs there are, and how many debuffs.</summary>
    public int[] getBuffCount()
    {
        int[] counts = new int[2];
        foreach (BuffObj buff in _buffs)
            counts[buff.buffType - EnumBuffType.buff]++;
        return counts;
    }
}
