namespace Battle;

// How hits and healing land: vitality takes them before life does, and life never comes back in a battle.
public sealed partial class BattleUnit
{
    private const float _noVitality = 0.01f;

    public void beHit(float damage, BattleSkillTargetResultData targetData)
    {
        if (!isAlive)
            return;
        if (dyUnitData.vit > 0)
            damage = hitVitality(damage, targetData);
        if (damage > 0)
            hitLife(damage);
        if (BattleDriver.openLog)
            Ctrl.log($"pvpbug - 当前血量 {dyUnitData.hp} 当前活力 {dyUnitData.vit}");
    }

    /// <summary>Answers what is left for life.</summary>
    private float hitVitality(float damage, BattleSkillTargetResultData targetData)
    {
        float rest = 0;
        if (damage >= dyUnitData.vit)
        {
            rest = damage - dyUnitData.vit;
            dyUnitData.vit = 0;
            if (isMonster)
            {
                if (dyUnitData.AIOperate != null)
                    dyUnitData.AIOperate = new UnitOperateData();
                targetData.addComa = true;
            }
        }
        else
        {
            dyUnitData.vit -= damage;
            if (targetData.resultData!.isPenetrate)
            {
                dyUnitData.hp -= damage;
                onHpchange();
            }
        }
        onVitChangeHandle?.Invoke();
        return rest;
    }

    private void hitLife(float damage)
    {
        dyUnitData.hp = Math.Max(0, dyUnitData.hp - damage);
        if (!isAlive)
        {
            onDeadHandle?.Invoke();
            BattleDriverHandle.refreshAllMonsterAIOperate();
        }
        onHpchange();
    }

    public void beCure(float cureValue, BattleSkillTargetResultData targetData)
    {
        if (!isCanBeCure)
            return;
        bool wakes = cureValue > 0 && dyUnitData.vit < _noVitality;
        reverseVit(cureValue);
        if (!wakes)
            return;
        targetData.removeComa = true;
        if (isMonster && dyUnitData.AIOperate != null)
            dyUnitData.AIOperate = resetAIOperate();
    }

    /// <summary>
    /// Gives vitality back, as far as life goes, and wakes nobody. Who is healed goes through <see cref="beCure"/>, which wakes him and gives a
    /// monster its next plan.
    /// </summary>
    public void reverseVit(float value)
    {
        if (!isAlive)
            return;
        dyUnitData.vit = Math.Min(dyUnitData.hp, dyUnitData.vit + value);
        onVitChangeHandle?.Invoke();
    }

    /// <summary>Answers what a rest is worth, also when life leaves no room for all of it.</summary>
    private float reverseVitByRest()
    {
        float amount = MathF.Ceiling(getAdventureMaxHp() * GConstant.restvitality);
        reverseVit(amount);
        return amount;
    }

    private void onHpchange()
    {
        if (dyUnitData.faction != EnumUnitFaction.player)
            return;
        var evt = EventBattleUnitHpChangeData.create();
        (evt.serialID, evt.curHp) = (dyUnitData.sdSerialID, dyUnitData.hp);
        evt.dispatch();
    }
}
