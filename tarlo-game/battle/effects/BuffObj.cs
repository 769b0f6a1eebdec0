namespace Battle;

/// <summary>What a buff is made from.</summary>
/// <param name="builderType">One of <see cref="EnumBuffBuilderType"/>.</param>
public readonly record struct BuffBuilderInfo(int buffCfgID, int builderType);

/// <summary>A timed change of one attribute.</summary>
public sealed class BuffObj(BuffBuilderInfo builderInfo, GBattleBuffConfig buffConfig, BattleUnit giver, BattleUnit carrier)
    : BaseBuffObj(buffConfig.round, giver, carrier)
{
    public readonly BuffBuilderInfo builderInfo = builderInfo;

    /// <summary>Its change in the carrier's attributes.</summary>
    internal readonly int effectSerialID =
        carrier.dyUnitData.attrPackage.addAction(buffConfig.attributeKey, AttributePackage.EnumAttributesAction.ADD, buffConfig.value);

    public int cfgID => buffConfig.key;
    public int configDuration => buffConfig.round;

    /// <summary>One of <see cref="EnumBuffType"/>.</summary>
    public int buffType => buffConfig.value > 0 ? EnumBuffType.buff : EnumBuffType.debuff;

    /// <summary>Takes its change back. The fallen keep their last values.</summary>
    public void destory()
    {
        if (target.isAlive)
            target.dyUnitData.attrPackage.removeAction(buffConfig.attributeKey, effectSerialID);
    }
}
