namespace Battle;

/// <summary>What a card holds of its unit: only the number, so that a card that outlives the unit gets harmless answers.</summary>
public sealed class BattleUnitPuppet(long serialID) : IBattleUnit
{
    private BattleUnit? unit => BattleDriverHandle.getBattleUnitBySerialID(serialID);

    public DYBattleUnitData? getDyUnitData() => BattleUnitHandle.getDyDataBySerialID(serialID);
    public long getSerialID() => serialID;
    public bool isComa() => unit?.isComa() ?? false;
    public float getAdventureMaxHp() => unit?.getAdventureMaxHp() ?? 0;
    public SList<int> getSkillIDList() => unit?.getSkillIDList() ?? new SList<int>();
    public SList<UnitVisualInfo> getUnitVisualInfoList() => unit?.getUnitVisualInfoList() ?? new SList<UnitVisualInfo>();
    public int getSkillCoolingDown(int skillID) => unit?.getSkillCoolingDown(skillID) ?? -1;
    public void onUnitOperateFinish(UnitOperateData operate) => unit?.onUnitOperateFinish(operate);
}
