namespace Battle;

/// <summary>What differs between the kinds of battles: where the teams come from, who comes next, when it is over, and what stays.</summary>
public interface IModeAdapter
{
    /// <summary>Whether there is what a battle needs; if not, it has been logged.</summary>
    bool checkData();

    uint getRandomSeed();

    /// <summary>The player's side as records, in its order.</summary>
    SList<AdventureSpriteData> getSpriteDatas();

    /// <summary>Gets the player's records ready.</summary>
    SList<AdventureSpriteData> generatePlayerAdventureSpriteData();

    /// <summary>Makes the records of the other side.</summary>
    SList<AdventureSpriteData> generateMonsterAdventureSpriteData();

    SList<BattleUnit> buildPlayerUnitsObj();
    SList<BattleUnit> buildMonsterUnitObj();

    /// <summary>The units in the order of a round.</summary>
    SList<BattleUnit> calcShotSequence(SList<BattleUnit> units);

    void onRoundEnd();

    /// <summary>One of <see cref="EnumBattleResultState"/>.</summary>
    int getBattleResult(SList<BattleUnit> units);

    void onBattleEnd(int battleResult);
}
