using Battle;
using Tarlo.Host;

namespace TarloGame;

// A skill: the field darkens around its targets, its effect stands over them, and the hits land at the moments of its phase.
public partial class SpriteGroupLogic
{
    /// <summary>Plays an effect: its name, how it is mirrored, its place, and the phase that it belongs to.</summary>
    private Action<string, int, Vector2, int>? _onPlaySkillEffect;

    public void addPlaySKillFunc(Action<string, int, Vector2, int> play) => _onPlaySkillEffect += play;

    public void removePlaySkillFunc(Action<string, int, Vector2, int> play) => _onPlaySkillEffect -= play;

    public void execSpellSkillCmd(SpellSkillCmdResultData resultData, long srcSerialID)
    {
        GBattleSkillConfig skill = GBattleSkillConfig.getG(resultData.skillCfgID)!;
        GBattleSkillPhaseConfig phase = GBattleSkillPhaseConfig.getG(skill.skillphase)!;
        int casters = getItemUnitBySpriteID(srcSerialID)?.getfaction() ?? EnumUnitFaction.none;
        var targets = new SList<long>();
        foreach (BattleSkillTargetResultData target in resultData.targetDatas)
            targets.add(target.unitSerialID);
        EventShowSkillMaskData.create(true, targets).dispatch();
        _onPlaySkillEffect?.Invoke(phase.animName, getFlipType(phase, casters), getEffectPlayPos(resultData), phase.key);
        after(BattleDriverHandle.getTime(phase.skilltime), () =>
        {
            EventShowSkillMaskData.create(false, targets).dispatch();
            if (BattleDriverHandle.getCurMode() == EnumBattleModeType.normal)
                BattleTeachPointHandle.triggerTeachPoint(skill, casters);
        });
        // In a long frame they may come in another order.
        int left = phase.damageNode.Length;
        foreach (float[] node in phase.damageNode)
            after(BattleDriverHandle.getTime((int)(node[0] * 1000)), () => strike(resultData, node[1], --left == 0));
    }

    /// <summary>Effects are drawn as the player's side casts them.</summary>
    private static int getFlipType(GBattleSkillPhaseConfig phase, int casters) =>
        casters != EnumUnitFaction.monster ? EnumEffectFlipType.none
        : phase.verticalFlip == 1 ? EnumEffectFlipType.verticalFlip
        : phase.horizontalFlip == 1 ? EnumEffectFlipType.horizontalFlip
        : EnumEffectFlipType.none;

    private void strike(SpellSkillCmdResultData skill, float share, bool isLast)
    {
        foreach (BattleSkillTargetResultData target in skill.targetDatas)
        {
            if (target.resultData is not { } result || getItemUnitBySpriteID(target.unitSerialID) is not { } card)
                continue;
            if (skill.skillEffectType == EnumSkillEffectType.hit)
                card.getHurt(result, share);
            else if (skill.skillEffectType == EnumSkillEffectType.cure)
                card.getCure(result, share);
            if (isLast)
                card.updateHp(result.damageValue, 1, skill.skillEffectType == EnumSkillEffectType.hit);
        }
    }

    /// <summary>The middle of the field's width, at the mean height of the rows that are hit.</summary>
    public Vector2 getEffectPlayPos(SpellSkillCmdResultData resultData)
    {
        var rows = new HashSet<int>();
        int faction = EnumUnitFaction.none;
        foreach (BattleSkillTargetResultData target in resultData.targetDatas)
            if (getItemUnitBySpriteID(target.unitSerialID) is { } card)
            {
                faction = card.getfaction();
                rows.Add(card.getRow());
            }
        return getEffectRowPos(rows.Count == 0 ? 1 : (float)rows.Average(), faction);
    }

    private Vector2 getEffectRowPos(float row, int faction) => new(model.x + model.width / 2, model.y + getUnitTargetPosY(row, faction));

    // ---- what stands out ----

    [BindSysEvent]
    private void onShowSkillMask(EventShowSkillMaskData evt)
    {
        if (evt.enable)
            model.showMask.play();
        else
            model.showMask.playReverse();
        if (evt.targetSerialIDs == null)
        {
            Ctrl.errorLog("[SpriteGroupLogic.onShowSkillMask] 技能目标为空！");
            return;
        }
        int level = evt.enable ? EnumShowUnitLayerLevel.beHit : EnumShowUnitLayerLevel.none;
        forEachTarget(evt.targetSerialIDs, card => card.setLayerLevel(level));
    }

    [BindSysEvent]
    private void onBattleSkillTargetAnimEvent(EventBattleSkillTargetAnimData evt)
    {
        bool isShown = evt.playOrStop > 0;
        forEachTarget(evt.targetSerialIDs, card => card.playTargetAnim(isShown));
    }

    private void forEachTarget(SList<long> serialIDs, Action<ItemUnitLogic> action)
    {
        foreach (long id in serialIDs)
            if (getItemUnitBySpriteID(id) is { } card)
                action(card);
            else
                Ctrl.warnLog($"未找到{id}对应的单位");
    }
}
