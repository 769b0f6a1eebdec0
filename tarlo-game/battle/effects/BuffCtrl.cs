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
        remove(static buff => buff.remainRound <= 0);
    }

    public void removeType(int type) => remove(buff => buff.buffType == type);

    public void removeAll() => remove(static _ => true);

    private void remove(Func<BuffObj, bool> isOver)
    {
        for (int i = 0; i < _buffs.size(); i++)
        {
            BuffObj buff = _buffs[i];
            if (!isOver(buff))
                continue;
            // The fallen keep their last values.
            if (owner.isAlive)
                owner.dyUnitData.attrPackage.removeAction(buff.buffConfig.attributeKey, buff.effectSerialID);
            _buffs.remove(i--);
        }
    }

    public bool hasTypeBuff(int type) => getMaxRound(type) > 0;

    /// <summary>The most rounds that a buff of that type has left.</summary>
    public int getMaxRound(int type)
    {
        int most = 0;
        foreach (BuffObj buff in _buffs)
            if (buff.buffType == type)
                most = Math.Max(most, buff.remainRound);
        return most;
    }
}
