namespace Battle;

/// <summary>What each skill of the monsters has taken from the team in one battle, vitality and life: after a defeat the worst is named.</summary>
public sealed class LifeTaken
{
    private readonly Dictionary<(int monster, int skill), float> _sums = [];

    internal void add(BattleUnit caster, int skill, float life)
    {
        (int, int) blow = (caster.dyUnitData.cfgID, skill);
        _sums[blow] = _sums.GetValueOrDefault(blow) + life;
    }

    internal void clear() => _sums.Clear();

    /// <summary>Null if no skill took any.</summary>
    public (GSpriteInfoConfig monster, GBattleSkillConfig skill)? getWorst()
    {
        if (_sums.Count == 0)
            return null;
        (int monster, int skill) = _sums.MaxBy(static sum => sum.Value).Key;
        return (GSpriteInfoConfig.getG(monster)!, GBattleSkillConfig.getG(skill)!);
    }
}
