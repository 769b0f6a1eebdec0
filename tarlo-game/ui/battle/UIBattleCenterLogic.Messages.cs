using Battle;

namespace TarloGame;

// How each of the battle's messages looks and sounds.
public partial class UIBattleCenterLogic
{
    private const string _dieSound = "sound/battle_die.mp3";

    internal ItemUnitsGroupLogic units => model.unitsGroup.logic;

    internal void playMessage(BattleOperateMsg message)
    {
        switch (message)
        {
            case BattleUnitOnPlayCtrlMsg control when units.getItemUnit(control.unitSerialID) is { } card:
                model.operationGroup.logic.onShowOperationMenu(BattleDriverHandle.getBattleUnitBySerialID(control.unitSerialID)!.dyUnitData.cfgID, card,
                    control.functionBtnInfos!, control.skillBtnInfos!, choose);
                break;
            case BattleInsertPortraitMsg portrait:
                model.portrainGroup.logic.insertPortrait(portrait);
                break;
            case UnitExecCmdMsg { skillCmdData: { } skill } command:
                playSkill(skill, units.getItemUnit(command.unitSerialID)?.isMonster == true);
                break;
            case UnitExecCmdMsg { moveDatas: { } moves }:
                units.moveUnits(moves);
                break;
            case UnitExecCmdMsg { restCmdData: { } rest } pause when units.getItemUnit(pause.unitSerialID) is { } rested:
                rested.model.recover.play();
                rested.refreshBars();
                model.damagesGroup.logic.showDamageFloatingText(rested, "heal", "+" + rest.reverseVit.ToString("0"));
                model.effectsGroup.logic.playEffect("effects/heal", rested);
                break;
            case BattleBeSkillEffectMsg { moveDatas: { } moves }:
                units.moveUnits(moves);
                break;
            case BattleUnitOnDeadMsg dead:
                foreach (long id in dead.deadSerialIDs)
                    units.getItemUnit(id)?.die();
                MainC.audio.playSound(_dieSound);
                units.refreshUnitsPos(dead.aliveSerialIDs);
                break;
        }
        if (!isAhead(message))
            units.refresh();
    }

    /// <summary>The whole action is computed by now, but its hits are still to come: the cards must not tell its outcome yet.</summary>
    private static bool isAhead(BattleOperateMsg message) => message is BattleDelayMsg or BattleInsertPortraitMsg or UnitExecCmdMsg { skillCmdData: not null };

    /// <summary>A skill strikes at the moments of its phase, each time with a share of the whole.</summary>
    private void playSkill(SpellSkillCmdResultData skill, bool isMonsters)
    {
        GBattleSkillConfig config = GBattleSkillConfig.getG(skill.skillCfgID)!;
        GBattleSkillPhaseConfig phase = GBattleSkillPhaseConfig.getG(config.skillphase)!;
        if (_battle.mode == EnumBattleModeType.normal)
            BattleTeachPointHandle.triggerTeachPoint(config, isMonsters ? EnumUnitFaction.monster : EnumUnitFaction.player);
        MainC.audio.playSound(phase.effectUrl);
        bool isTurned = isMonsters && phase.verticalFlip == 1;
        foreach (BattleSkillTargetResultData target in skill.targetDatas)
            if (units.getItemUnit(target.unitSerialID) is { } card)
                model.effectsGroup.logic.playEffect(phase.animName, card, isTurned);
        for (int i = 0; i < phase.damageNode.Length; i++)
        {
            float share = phase.damageNode[i][1];
            bool isLast = i == phase.damageNode.Length - 1;
            after(BattleDriverHandle.getTime((int)(phase.damageNode[i][0] * 1000)), () => strike(skill, config, share, isLast));
        }
    }

    private void strike(SpellSkillCmdResultData skill, GBattleSkillConfig config, float share, bool isLast)
    {
        bool isCure = skill.skillEffectType == EnumSkillEffectType.cure;
        GElementTypeConfig element = GElementTypeConfig.getG(config.skillelement)!;
        MainC.audio.playSound(isCure ? element.recoverSoundEffectUrl : element.hitSoundEffectUrl);
        foreach (BattleSkillTargetResultData target in skill.targetDatas)
        {
            if (units.getItemUnit(target.unitSerialID) is not { } card)
                continue;
            DPHResultData result = target.resultData!;
            string amount = MathF.Ceiling(result.damageValue * share).ToString("0");
            (string type, string text) = !result.isHitSucess ? ("miss", "") : isCure ? ("heal", "+" + amount) : (result.isCrit ? "crit" : "hurt", "-" + amount);
            model.damagesGroup.logic.showDamageFloatingText(card, type, text);
            if (result.isHitSucess)
                (isCure ? card.model.recover : card.model.hurt).play();
            if (isLast)
                card.refreshBars();
        }
    }

    /// <summary>Runs something later, unless the player has left by then.</summary>
    private void after(int milliseconds, Action action) => TimeDriver.instance.setTimeOut(() =>
    {
        if (!IsDisposed() && !_isLeaving)
            action();
    }, Math.Max(1, milliseconds));
}
