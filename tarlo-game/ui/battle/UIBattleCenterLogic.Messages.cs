using Battle;
using Tarlo.Toolkit;

namespace TarloGame;

// How each of the battle's messages looks and sounds.
public partial class UIBattleCenterLogic
{
    private const string _moveSound = "sound/battle_move.mp3", _dieSound = "sound/battle_die.mp3";

    internal void playMessage(BattleOperateMsg message)
    {
        switch (message)
        {
            case BattleUnitOnPlayCtrlMsg control:
                model.operationGroup.logic.open(control, choose);
                break;
            case BattleInsertPortraitMsg portrait:
                showPortrait(portrait);
                break;
            case UnitExecCmdMsg { skillCmdData: { } skill } command:
                playSkill(skill, getCard(command.unitSerialID)?.isMonster == true);
                break;
            case UnitExecCmdMsg { moveDatas: { } moves }:
                moveCards(moves);
                break;
            case UnitExecCmdMsg { restCmdData: { } rest } pause when getCard(pause.unitSerialID) is { } rested:
                rested.model.recover.play();
                rested.refreshBars();
                rise(pause.unitSerialID, "heal", "+" + rest.reverseVit.ToString("0"));
                ScreenEffects.play(model.effectsGroup, "effects/heal", rested.model.x, rested.model.y);
                break;
            case BattleBeSkillEffectMsg { moveDatas: { } moves }:
                moveCards(moves);
                break;
            case BattleUnitOnDeadMsg dead:
                foreach (long id in dead.deadSerialIDs)
                    getCard(id)?.die();
                MainC.audio.playSound(_dieSound);
                closeRanks(dead.aliveSerialIDs);
                break;
        }
        if (message is not BattleDelayMsg)
            refreshCards();
    }

    private void showPortrait(BattleInsertPortraitMsg message)
    {
        GSpriteInfoConfig caster = GSpriteInfoConfig.getG(BattleDriverHandle.getBattleUnitBySerialID(message.unitSerialID)!.dyUnitData.cfgID)!;
        ItemPortrainGroup group = model.portrainGroup;
        group.portrainIcon.url = caster.bodyUrl;
        group.skillNameLb.text = GBattleSkillConfig.getG(message.skillConfigID)!.name;
        group.visible = true;
        group.showTransition.play();
        after(message.duration, () => group.visible = false);
    }

    /// <summary>A skill strikes at the moments of its phase, each time with a share of the whole.</summary>
    private void playSkill(SpellSkillCmdResultData skill, bool isMonsters)
    {
        GBattleSkillConfig config = GBattleSkillConfig.getG(skill.skillCfgID)!;
        GBattleSkillPhaseConfig phase = GBattleSkillPhaseConfig.getG(config.skillphase)!;
        MainC.audio.playSound(phase.effectUrl);
        bool isTurned = isMonsters && phase.verticalFlip == 1;
        foreach (BattleSkillTargetResultData target in skill.targetDatas)
            if (getCard(target.unitSerialID) is { } card)
                ScreenEffects.play(model.effectsGroup, phase.animName, card.model.x, card.model.y, isTurned);
        for (int i = 0; i < phase.damageNode.Length; i++)
        {
            float share = phase.damageNode[i][1];
            bool isLast = i == phase.damageNode.Length - 1;
            after((int)(phase.damageNode[i][0] * 1000), () => strike(skill, config, share, isLast));
        }
    }

    private void strike(SpellSkillCmdResultData skill, GBattleSkillConfig config, float share, bool isLast)
    {
        bool isCure = skill.skillEffectType == EnumSkillEffectType.cure;
        GElementTypeConfig element = GElementTypeConfig.getG(config.skillelement)!;
        MainC.audio.playSound(isCure ? element.recoverSoundEffectUrl : element.hitSoundEffectUrl);
        foreach (BattleSkillTargetResultData target in skill.targetDatas)
        {
            DPHResultData result = target.resultData!;
            string amount = MathF.Ceiling(result.damageValue * share).ToString("0");
            if (!result.isHitSucess)
                rise(target.unitSerialID, "miss", "");
            else if (isCure)
                rise(target.unitSerialID, "heal", "+" + amount);
            else
                rise(target.unitSerialID, result.isCrit ? "crit" : "hurt", "-" + amount);
            if (getCard(target.unitSerialID) is not { } card)
                continue;
            if (result.isHitSucess)
                (isCure ? card.model.recover : card.model.hurt).play();
            if (isLast)
                card.refreshBars();
        }
    }

    /// <summary>Lets a number rise from a card.</summary>
    private void rise(long unitID, string type, string text)
    {
        if (getCard(unitID) is not { } card || ItemFloatingText.create("none") is not { } label)
            return;
        label.typeController.selectedPage = type;
        label.hpLb.text = text;
        model.damagesGroup.addChild(label);
        label.setXY(card.model.x, card.model.y - 20);
        (type == "crit" ? label.crit : label.hurt).play(label.Dispose);
    }

    private void moveCards(SMap<long, BattleSkillSpecialMoveData> moves)
    {
        MainC.audio.playSound(_moveSound);
        foreach (BattleSkillSpecialMoveData move in moves)
            getCard(move.unitSerialID)?.moveTo(move.toPos.x, move.toPos.y, move.causeSkillSpecial);
    }

    private void closeRanks(SList<long> units)
    {
        foreach (long id in units)
            if (BattleDriverHandle.getBattleUnitBySerialID(id) is { } unit)
                getCard(id)?.moveTo(unit.dyUnitData.rowNum, unit.dyUnitData.colNum, false);
    }

    /// <summary>Runs something later, unless the screen has gone by then.</summary>
    private void after(int milliseconds, Action action) => TimeDriver.instance.setTimeOut(() =>
    {
        if (!IsDisposed())
            action();
    }, Math.Max(1, milliseconds));
}
