namespace Battle;

/// <summary>A unit's buffs, in the order in which they came.</summary>
public sealed class BuffCtrl(BattleUnit owner)
{
    internal readonly SerialMap<BuffObj> buffSMap = new();

    /// <summary>Puts a buff on and answers its serial id. One that is there already doesn't add up; its rounds begin anew.</summary>
    public long addBuff(BuffBuilderInfo builderInfo, BattleUnit caster)
    {
        foreach (BuffObj known in buffSMap)
            if (known.cfgID == builderInfo.buffCfgID)
            {
                (known.caster, known.remainRound) = (caster, known.configDuration);
                return known.serialID;
            }
        var buff = new BuffObj(builderInfo, GBattleBuffConfig.getG(builderInfo.buffCfgID)!, caster, owner);
        buffSMap.add(buff);
        return buff.serialID;
    }

    /// <summary>The carrier has acted.</summary>
    public void reducebuffRemainRound()
    {
        foreach (BuffObj buff in buffSMap)
            buff.reduceRemainRound();
        removeWhere(static buff => !buff.isValiable);
    }

    public void removeAllBuff() => removeWhere(static buff => buff.buffType == EnumBuffType.buff);

    public void removeAllDebuff() => removeWhere(static buff => buff.buffType == EnumBuffType.debuff);

    public void destory() => removeWhere(static _ => true);

    private void removeWhere(Func<BuffObj, bool> isOver)
    {
        for (int i = 0; i < buffSMap.size();)
            if (isOver(buffSMap[i]))
                removeBuff(buffSMap[i]);
            else
                i++;
    }

    public void removeBuff(BuffObj buffObj)
    {
        if (buffSMap.removeObj(buffObj))
            buffObj.destory();
    }

    public bool hasTypeBuff(int type)
    {
        foreach (BuffObj buff in buffSMap)
            if (buff.buffType == type && buff.isValiable)
                return true;
        return false;
    }

    /// <summary>The most rounds that a buff of each <see cref="EnumBuffType"/> has left.</summary>
    public int[] getBuffMaxRound()
    {
        int[] most = new int[EnumBuffType.Length];
        foreach (BuffObj buff in buffSMap)
            most[buff.buffType] = Math.Max(most[buff.buffType], buff.remainRound);
        return most;
    }

    /// <summary>How many buffs there are, and how many debuffs.</summary>
    public int[] getBuffCount()
    {
        int[] counts = new int[2];
        foreach (BuffObj buff in buffSMap)
            counts[buff.buffType - EnumBuffType.buff]++;
        return counts;
    }
}
