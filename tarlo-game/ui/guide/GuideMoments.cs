using Battle;

namespace TarloGame;

/// <summary>Some steps of the tutorial's battles wait for the moment in which what they say is true.</summary>
public static class GuideMoments
{
    private const int _heal = 205, _dazed = 407, _leaveRow = 605;

    private const float _worthHealing = 0.1f;

    public static bool isNow(int step) => step switch
    {
        _heal => any(EnumUnitFaction.player, static unit => unit.vit < unit.hp * (1 - _worthHealing)),
        _dazed => any(EnumUnitFaction.monster, static unit => unit.vit <= 0),
        _leaveRow => BattleDriverHandle.getBattleDriver()?.turnMgr.getCurrUnit() is { } unit && isAimedAt(unit.dyUnitData.rowNum),
        _ => true,
    };

    /// <summary>False without a battle: a tutorial that was left waits with its step.</summary>
    private static bool any(int faction, Func<DYBattleUnitData, bool> isMeant)
    {
        if (BattleDriverHandle.getBattleDriver() is { } battle)
            foreach (BattleUnit unit in battle.units)
                if (unit.dyUnitData.faction == faction && isMeant(unit.dyUnitData))
                    return true;
        return false;
    }

    /// <summary>A monster is going to strike this row and can't strike another.</summary>
    private static bool isAimedAt(int row) => any(EnumUnitFaction.monster, monster =>
        monster.AIOperate is { operateType: EnumUnitOperate.spellSkill } plan && SkillHandle.getSkillTargetRowNumWithOutTarget(plan.skillCfgId) is [var only] && only == row);
}
