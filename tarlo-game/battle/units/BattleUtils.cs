using System.Text;

namespace Battle;

/// <summary>Units as text, for whoever looks for a mistake.</summary>
public static class BattleUtils
{
    private const string AbilityTag = "Ability日志----\n";

    public static string unitBaseInfoLog(BattleUnit unit)
    {
        DYBattleUnitData data = unit.dyUnitData;
        return $"精灵{GSpriteInfoConfig.getG(data.cfgID)!.name} serialID {unit.serialID} 在第{data.rowNum}行第{data.colNum}列\n";
    }

    public static string unitSpecialAbilityLog(BattleUnit unit)
    {
        var text = new StringBuilder(AbilityTag + unitBaseInfoLog(unit) + "当前特殊能力列表：\n");
        foreach (AbilityObj ability in unit.abilityCtrl.getAbilityList())
            text.Append($"cfgID：{ability.config.key} 名字：{ability.config.name}\n");
        return text.ToString();
    }
}
