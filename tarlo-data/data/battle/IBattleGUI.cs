using Battle;

namespace TarloData;

/// <summary>What the simulation tells the battle screen.</summary>
public interface IBattleGUI
{
    /// <summary>A unit's turn begins.</summary>
    void switchBattleUnit(DYBattleUnitData unit);

    /// <param name="order">The round's units by serial id.</param>
    void onRoundBegin(int tick, SList<long> order);
    void onRoundEnd(int tick);

    /// <summary>Takes the messages over; the queue is empty afterwards.</summary>
    void onReceiveOperateMsg(SQueue<BattleOperateMsg> messages);

    /// <summary>The operation that answers a control message.</summary>
    void onUnitOperateFinish(UnitOperateData operate, BattleUnitOnPlayCtrlMsg message);

    /// <param name="result">One of <see cref="EnumBattleResultState"/>.</param>
    void onBattleEnd(int result);
}
