namespace TarloData;

/// <summary>What the battle screen may ask of a unit.</summary>
public interface IBattleUnit
{
    /// <summary>Null once the unit is gone.</summary>
    DYBattleUnitData? getDyUnitData();
    long getSerialID();
    bool isComa();
    float getAdventureMaxHp();
    SList<int> getSkillIDList();
    SList<UnitVisualInfo> getUnitVisualInfoList();

    /// <summary>Rounds until the skill is ready.</summary>
    int getSkillCoolingDown(int skillID);

    void onUnitOperateFinish(UnitOperateData operate);
}
