/*
 * Connects a unit with the card that displays it and gathers what the card shows. The avatar is
 * optional: focus and refresh calls reach it only if setAvatar has run, while the getters work
 * without one and build new lists for the caller.
 */
namespace Battle;

// What the unit's card on the screen shows.
public sealed partial class BattleUnit
{
    public void setAvatar(IUnitAvatar unitAvatar)
    {
        dyUnitData.unitAvatar = unitAvatar;
        // The avatar is given a puppet made from the serial id, not the unit itself.
        unitAvatar.bindBattleUnit(new BattleUnitPuppet(serialID));
    }

    private void onGetFocus()
    {
        // Kept in the data as well, so focus is known even when no avatar is set.
        dyUnitData.isFocused = true;
        dyUnitData.unitAvatar?.getFocus();
    }

    private void onLoseFocus()
    {
        dyUnitData.isFocused = false;
        dyUnitData.unitAvatar?.loseFocus();
    }

    private void onRefreshNextUnit() => dyUnitData.unitAvatar?.refreshNextUnit();

    public DYBattleUnitData? getDyUnitData() => dyUnitData;

    public long getSerialID() => serialID;

    /// <summary>In the order of their buttons.</summary>
    public SList<int> getSkillIDList()
    {
        // Sorts a clone, so that showing the buttons doesn't reorder skillSMap.
        SList<SkillObj> sorted = skillSMap.clone();
        sorted.sort((a, b) => a.config.skillsort.CompareTo(b.config.skillsort));
        var ids = new SList<int>(sorted.size());
        foreach (SkillObj skill in sorted)
            ids.add(skill.cfgID);
        return ids;
    }

    /// <summary>−1 for a skill that the unit doesn't have.</summary>
    public int getSkillCoolingDown(int skillID) => getSkillObjByCfgID(skillID)?.dySkillData.execCD ?? -1;

    public SList<UnitVisualInfo> getUnitVisualInfoList()
    {
        var marks = new SList<UnitVisualInfo>();
        int[] buffRounds = buffCtrl.getBuffMaxRound();
        add(EnumUnitVisualInfoType.buff, EnumBuffType.buff, buffRounds[EnumBuffType.buff]);
        add(EnumUnitVisualInfoType.buff, EnumBuffType.debuff, buffRounds[EnumBuffType.debuff]);
        // Starts at 1, so state type 0 gets no mark; size itself is excluded.
        for (int type = 1; type < EnumStateType.size; type++)
            add(EnumUnitVisualInfoType.state, type, stateCtrl.getRemainRound(type));
        return marks;

        void add(int type, int subType, int rounds)
        {
            // Whatever has no rounds left is skipped: buffs with 2 rounds, no debuffs and one
            // state with 3 give two marks, with buffs ahead of states.
            if (rounds > 0)
                marks.add(new UnitVisualInfo { type = type, subType = subType, count = rounds });
        }
    }
}
