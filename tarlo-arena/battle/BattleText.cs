/*
 * Turns what a battle reports into lines of Chinese text. HeadlessBattle is given tellRound for
 * its rounds and tell for its messages; both find names through nameOf, which looks a unit up by
 * its serial id in the battle's shared data and puts its side in front.
 */
using Battle;

namespace Tarlo.Arena;

/// <summary>The battle's messages in words.</summary>
internal sealed class BattleText(TextWriter output)
{
    /// <summary>
    /// Indexed by the effect's special type; 0 to 2 have no words.
    /// </summary>
    private static readonly string[] _specials = ["", "", "", "后退", "前进", "击退", "拉近"];

    public void tellRound(int round)
    {
        output.WriteLine($"\n第{round}回合");
        BattleDriverHandle.foreachUnits(unit =>
        {
            if (unit.isAlive)
                output.WriteLine($"  {nameOf(unit.serialID)}  第{unit.dyUnitData.rowNum}排  生命{unit.dyUnitData.hp:0}  活力{unit.dyUnitData.vit:0}{marksOf(unit)}");
        });
    }

    private static string marksOf(BattleUnit unit)
    {
        string marks = "";
        // A buff is worded by whether it helps or harms, another mark by its state's name; the
        // count follows, as in 增益2.
        foreach (UnitVisualInfo mark in unit.getUnitVisualInfoList())
            marks += "  " + (mark.type == EnumUnitVisualInfoType.buff ? mark.subType == EnumBuffType.buff ? "增益" : "减益" : EnumStateType.names[mark.subType]) + mark.count;
        return marks;
    }

    public void tell(BattleOperateMsg message)
    {
        // The order counts: a command's move is tested before its rest and skill data, and the
        // first match wins. Messages without a case are left untold.
        switch (message)
        {
            case UnitExecCmdMsg { execCmdType: EnumUnitOperate.move } move:
                output.WriteLine($"{nameOf(move.unitSerialID)} {(move.dir > 0 ? "后退" : "前进")}一排");
                break;
            case UnitExecCmdMsg { restCmdData: { } rest } command:
                output.WriteLine($"{nameOf(command.unitSerialID)} 休息，活力+{rest.reverseVit:0}");
                break;
            case UnitExecCmdMsg { skillCmdData: { } skill } command:
                output.WriteLine($"{nameOf(command.unitSerialID)} 使用「{GBattleSkillConfig.getG(skill.skillCfgID)!.name}」");
                foreach (BattleSkillTargetResultData target in skill.targetDatas)
                    output.WriteLine("    " + nameOf(target.unitSerialID) + describe(skill, target));
                break;
            case BattleBeSkillEffectMsg effect:
                // Names only units whose move is marked as caused by the skill's special effect;
                // missing move data is read as an empty list.
                output.WriteLine("    " + string.Join("、", (effect.moveDatas ?? []).Where(move => move.causeSkillSpecial).Select(move => nameOf(move.unitSerialID))) + " " + _specials[effect.specialType] + "一排");
                break;
            // The guard keeps out lines without a name.
            case UnitBuffStateChangeMsg { unitSerialIDs: var units } buff when !units.isEmpty():
                output.WriteLine($"    {namesOf(units)}{(buff.changeType == UnitBuffStateChangeMsg.ADDED ? "的属性变化" : "的属性复原")}");
                break;
            case UnitAbnormalStateChangeMsg { unitSerialIDs: var units } when !units.isEmpty():
                output.WriteLine($"    {namesOf(units)}的状态变化");
                break;
            case BattleUnitOnDeadMsg dead:
                output.WriteLine($"    {namesOf(dead.deadSerialIDs)} 倒下");
                break;
        }
    }

    private static string describe(SpellSkillCmdResultData skill, BattleSkillTargetResultData target)
    {
        DPHResultData result = target.resultData!;
        // A miss ends here, before an amount is told.
        if (!result.isHitSucess)
            return " 闪避";
        // Cures and damage share damageValue and differ by sign: 12.4 with a crit reads -12 暴击, as
        // a cure +12 暴击.
        return (skill.skillEffectType == EnumSkillEffectType.cure ? " +" : " -") + result.damageValue.ToString("0")
            + (result.isCrit ? " 暴击" : "") + (result.isPenetrate ? " 穿透" : "") + (target.addComa ? " 昏迷" : "") + (target.removeComa ? " 苏醒" : "");
    }

    private static string namesOf(SList<long> units) => string.Join("、", units.toArray().Select(nameOf));

    private static string nameOf(long serialID)
    {
        DYBattleUnitData unit = BattleUnitHandle.getDyDataBySerialID(serialID)!;
        return (unit.faction == EnumUnitFaction.player ? "我方" : "敌方") + GSpriteInfoConfig.getG(unit.cfgID)!.name;
    }
}
