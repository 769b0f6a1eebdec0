/*
 * Builds the multi-line text about one battle unit from its live data and the config tables. The
 * entry method puts down the name, life and turn lines, then adds one line for each buff and each
 * state. The private helpers each word a single fragment, and nothing is kept between calls.
 */
using Battle;

namespace TarloGame;

/// <summary>What a card says while a finger rests on it: life, turn, and what its marks mean.</summary>
internal static class UnitWords
{
    public static string of(BattleUnit unit)
    {
        DYBattleUnitData data = unit.dyUnitData;
        var lines = new List<string>
        {
            GSpriteInfoConfig.getG(data.cfgID)?.name + "　" + GElementTypeConfig.getG(data.element)?.describe,
            life(data.hp, unit.getAdventureMaxHp()) + "　活力" + SpriteTexts.whole(data.vit),
            unit.isComa() ? "昏迷中，恢复活力前无法行动" : turn(BattleDriverHandle.getTurnQueueManager().getTurnsBefore(unit)),
        };
        // Index 1 puts the frame's meaning right below the name. An enemy type without words gives
        // null and adds no line.
        if (data.faction == EnumUnitFaction.monster && kind(data.enemyType) is { } kindWords)
            lines.Insert(1, kindWords);
        foreach (BuffObj buff in unit.buffCtrl.buffSMap)
            lines.Add(SpriteTexts.buff(GBattleBuffConfig.getG(buff.cfgID)!) + left(buff.remainRound));
        foreach (StateObj state in unit.stateCtrl.stateSMap)
        {
            int type = state.stateConfig.type;
            // An immunity is explained by what it keeps off.
            int explained = StateCtrl.isImmune(type) ? StateCtrl.getTheAbnormalSpecialImmune(type) : type;
            // Only an abnormal state gets a lesson, and the teaching table must then have an entry
            // for it.
            string lesson = StateCtrl.isAbnormal(explained) ? "：" + GTeachConfig.getG(GTeachPointType.ofState(explained))!.text : "";
            lines.Add(EnumStateType.names[type] + left(state.remainRound) + lesson);
        }
        return string.Join('\n', lines);
    }

    /// <summary>What a monster's golden or red frame means.</summary>
    private static string? kind(int enemyType) => enemyType switch
    {
        GEnemyType.Elite => "精英：更强，战利品更多",
        GEnemyType.Leader => "首领：最强的对手",
        GEnemyType.Box => "守着宝箱：打赢后金币更多",
        _ => null,
    };

    public static string life(float value, float maximum) => "生命" + SpriteTexts.whole(value) + "/" + SpriteTexts.whole(maximum);

    private static string left(int rounds) => "（剩" + rounds + "回合）";

    /// <summary>
    /// The count includes the unit acting now, so 3 reads as 再过2个轮到它.
    /// </summary>
    private static string turn(int before) => before switch
    {
        < 0 => "这一回合已经行动过",
        0 => "现在行动",
        1 => "下一个行动",
        _ => "再过" + (before - 1) + "个轮到它",
    };
}
