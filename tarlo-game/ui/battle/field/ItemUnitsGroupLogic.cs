using Battle;

namespace TarloGame;

/// <summary>The cards of all who stand on the field, by the ids of their units.</summary>
public partial class ItemUnitsGroupLogic
{
    private const string _moveSound = "sound/battle_move.mp3";

    private readonly Dictionary<long, ItemUnitLogic> _units = [];

    public IEnumerable<ItemUnitLogic> units => _units.Values;

    /// <summary>Follows the battle's speed; called when the screen opens and whenever the player changes it.</summary>
    public void refreshShow()
    {
        foreach (ItemUnitLogic card in _units.Values)
            card.refreshShow();
    }

    public ItemUnitLogic addUnit(BattleUnit unit)
    {
        ItemUnit card = ItemUnit.create("none")!;
        model.addChild(card);
        card.logic.bind(unit);
        _units[unit.serialID] = card.logic;
        return card.logic;
    }

    public ItemUnitLogic? getItemUnit(long unitID) => _units.GetValueOrDefault(unitID);

    public void refresh()
    {
        foreach (ItemUnitLogic card in _units.Values)
            card.refresh();
    }

    /// <summary>Marks whom a skill would reach; null takes the marks away.</summary>
    public void markTargets(SList<long>? targets)
    {
        foreach ((long id, ItemUnitLogic card) in _units)
            card.mark(targets?.contains(id) == true);
    }

    public void moveUnits(SMap<long, BattleSkillSpecialMoveData> moves)
    {
        MainC.audio.playSound(_moveSound);
        foreach (BattleSkillSpecialMoveData move in moves)
            getItemUnit(move.unitSerialID)?.moveTo(move.toPos.x, move.toPos.y, move.causeSkillSpecial);
    }

    /// <summary>Those who still stand close the gaps.</summary>
    public void refreshUnitsPos(SList<long> alive)
    {
        foreach (long id in alive)
            if (BattleDriverHandle.getBattleUnitBySerialID(id) is { } unit)
                getItemUnit(id)?.moveTo(unit.dyUnitData.rowNum, unit.dyUnitData.colNum, false);
    }

    /// <summary>The beaten side leaves, also those who were only knocked out.</summary>
    public void loserFactionDie(bool isWon)
    {
        foreach (ItemUnitLogic card in _units.Values)
            if (card.isMonster == isWon && card.model.visible)
                card.die();
    }

    public void clear()
    {
        _units.Clear();
        model.removeChildren(true);
    }
}
