namespace TarloData;

/// <summary>A unit's card, as the simulation sees it.</summary>
public interface IUnitAvatar
{
    void showOperateBoard(bool[] operatableArray, SList<int> spellableSkillList, Action<UnitOperateData> operateFinish);
    void loseFocus();
    void getFocus();
    void refreshNextUnit();
    void bindBattleUnit(IBattleUnit unit);
}
