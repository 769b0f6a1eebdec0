using Battle;

namespace TarloGame;

/// <summary>Raises the rules that the player meets for the first time in an ordinary battle.</summary>
public static class BattleTeachPointHandle
{
    // The points of special moves lie in the order of their types.
    private const int _specials = GTeachPointType.SpecialRemoveBuff - 1, _lastSpecial = 10;

    public static void triggerTeachPoint(int pointId) => dispatchTeachPointEvent([pointId]);

    /// <summary>The points of a skill that a unit uses.</summary>
    /// <param name="faction">One of <see cref="EnumUnitFaction"/>.</param>
    public static void triggerTeachPoint(GBattleSkillConfig skill, int faction)
    {
        var points = new List<int>();
        if (GBattleBuffConfig.getG(skill.buffKey) is { } buff)
            points.Add(buff.value > 0 ? GTeachPointType.AttrGain : GTeachPointType.AttrReduce);
        if (faction == EnumUnitFaction.monster && GBattleStateConfig.getG(skill.stateKey)?.type is { } state && StateCtrl.isAbnormal(state))
            points.Add(GTeachPointType.ofState(state));
        if (faction == EnumUnitFaction.player)
            foreach (int id in skill.specialArr)
                if (id is >= 1 and <= _lastSpecial)
                    points.Add(_specials + id);
        dispatchTeachPointEvent(points);
    }

    /// <summary>Why a skill can't be used.</summary>
    public static void triggerTeachPoint(OperateBtnInfos.SkillInfo skillInfo, int skillId) => triggerTeachPoint(skillInfo.notSpellType switch
    {
        EnumNotSpellSkillType.Pos => GTeachPointType.SkillPos,
        EnumNotSpellSkillType.CD => GTeachPointType.SkillCD,
        EnumNotSpellSkillType.NoneTarget => GBattleSkillConfig.getG(skillId)?.type == EnumSkillEffectType.cure ? GTeachPointType.SkillCureTarget : GTeachPointType.SkillHitTarget,
        _ => 0,
    });

    public static bool checkPointTeachable(int pointId) => pointId > 0 && !GPlayer.data.adventure.adventureTeachDataMap.contains(pointId);

    public static void dispatchTeachPointEvent(List<int> points)
    {
        var unknown = new SList<int>();
        foreach (int point in points)
            if (checkPointTeachable(point))
                unknown.add(point);
        if (unknown.isEmpty())
            return;
        var evt = EventTriggerTeachPointData.create();
        evt.teachPointList = unknown;
        evt.dispatch();
    }
}
