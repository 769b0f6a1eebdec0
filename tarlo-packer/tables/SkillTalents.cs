/*
 * Fills talentArr of every skill from tables already in memory. The method fill links special
 * talents to the abilities that their level rows name, and actsOn decides for each ability and
 * skill whether they belong together. Rows are changed in place, so this must run before
 * ConfigWriter turns the tables into bytes.
 */
using Battle;
using TarloData;
using TarloEngine;

namespace Tarlo.Packer.Tables;

/// <summary>Tells each skill which special talents act on it. That follows from the talents' abilities, so no file says it.</summary>
public sealed class SkillTalents(IEnumerable<Table> tables)
{
    private const int _special = 2;

    private readonly Dictionary<Type, Table> _tables = tables.ToDictionary(table => table.schema.type);

    public void fill()
    {
        var abilities = rows<GBattleAbilityConfig>().ToDictionary(row => row.key);
        var special = rows<GSpriteTalentConfig>().Where(row => row.type == _special).Select(row => row.key).ToHashSet();
        // Only level rows whose key ends in 1 count: 31 does, 32 doesn't. Their first parameter is
        // the key of an ability, and an entry whose ability isn't found drops out.
        var acting = rows<GSpriteTalentLevelConfig>().Where(row => row.key % 10 == 1 && special.Contains(row.talentKey) && row.paramArr.Length > 0)
            .Select(row => (talent: row.talentKey, ability: abilities.GetValueOrDefault((int)row.paramArr[0]))).Where(entry => entry.ability != null).ToList();
        foreach (var skill in rows<GBattleSkillConfig>())
            skill.talentArr = [.. acting.Where(entry => actsOn(entry.ability!, skill)).Select(entry => entry.talent)];
    }

    private bool actsOn(GBattleAbilityConfig ability, GBattleSkillConfig skill)
    {
        var conditions = rows<GBattleAbilityConditionConfig>().Where(row => ability.conditionArr.Contains(row.key))
            .Select(row => (rule: AbilityProcess.findCondition(row.conditiontype) as AbilitySkillCondition, row.typeparameter)).Where(condition => condition.rule != null).ToList();
        bool changesHits = rows<GBattleAbilityResultConfig>().Any(row => ability.resultArr.Contains(row.key) && row.type <= EnumAbilityResultType.skillCirt);
        // TrueForAll holds for an empty list, so an ability without skill conditions acts on every
        // hit skill if it changes hits. With such conditions, other types of skill count too, as
        // long as each condition agrees.
        return (changesHits && skill.type == EnumSkillEffectType.hit || conditions.Count > 0) && conditions.TrueForAll(condition => condition.rule!.doCheck(skill, condition.typeparameter));
    }

    private IEnumerable<T> rows<T>() where T : BaseConfig => _tables[typeof(T)].rows.Select(entry => (T)entry.row);
}
