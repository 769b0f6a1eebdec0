using Battle;

namespace Tarlo.Arena;

/// <summary>A way to choose in a battle. Whatever differs between two hands that play the same run, the choices have decided.</summary>
internal sealed record Hand(string name, Func<BattleUnit, UnitOperateData> choose)
{
    public static readonly Hand sensible = new("sensible", SensibleChoice.choose);

    /// <summary>Any skill that can be cast.</summary>
    public static readonly Hand chance = new("chance", HeadlessBattle.choose);

    /// <summary>The first comes from the button on the left, the strongest attack from its numbers alone, and chance from neither.</summary>
    public static readonly Hand[] careless = [new("strongest", StrongestChoice.choose), new("first", chooseFirst), chance];

    /// <summary>Null if there is none of that name.</summary>
    public static Hand? find(string name) => Array.Find([sensible, .. careless], hand => hand.name == name);

    private static UnitOperateData chooseFirst(BattleUnit unit)
    {
        SList<int> castable = unit.getSpellableSkillInfos().getSpellableSkillCfgIDList();
        foreach (int id in unit.getSkillIDList())
            if (castable.contains(id))
                return new UnitOperateData { operateType = EnumUnitOperate.spellSkill, skillCfgId = id };
        return HeadlessBattle.choose(unit);
    }
}
