using Battle;

namespace Tarlo.Arena;

/// <summary>
/// Chooses as a player does who looks at the board and at what the monsters are about to do: he thinks each of his choices
/// through to the end of the next round, and takes the one after which his side stands best.
/// </summary>
internal static class SensibleChoice
{
    public static UnitOperateData choose(BattleUnit unit)
    {
        var board = new Board(unit);
        UnitOperateData? best = null;
        float most = 0;
        foreach (int id in unit.getSpellableSkillInfos().getSpellableSkillCfgIDList())
            weigh(new UnitOperateData { operateType = EnumUnitOperate.spellSkill, skillCfgId = id });
        OperateBtnInfos buttons = unit.getFunctionBtnInfos();
        foreach (int button in (ReadOnlySpan<int>)[EnumOperateFunctionialBtn.up, EnumOperateFunctionialBtn.down])
            if (buttons.getFunctionInfoByOperateKey(button)!.spellable)
                weigh(new UnitOperateData { operateType = EnumUnitOperate.move, moveToRowNum = unit.dyUnitData.rowNum + button - EnumOperateFunctionialBtn.rest });
        // The last: where it makes no difference, he strikes.
        weigh(new UnitOperateData { operateType = EnumUnitOperate.rest });
        return best!;

        void weigh(UnitOperateData choice)
        {
            float worth = board.after(choice);
            if (best == null || worth > most)
                (best, most) = (choice, worth);
        }
    }
}
