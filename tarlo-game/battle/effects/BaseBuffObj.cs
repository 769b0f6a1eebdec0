namespace Battle;

/// <summary>What a unit carries for some rounds: a buff or a state.</summary>
public abstract class BaseBuffObj(int round, BattleUnit caster, BattleUnit target) : BaseSerialData
{
    public int remainRound = round;

    /// <summary>Who gave it last.</summary>
    public BattleUnit caster = caster;

    /// <summary>Who carries it.</summary>
    public readonly BattleUnit target = target;

    public bool isValiable => remainRound > 0;

    public void reduceRemainRound() => remainRound--;
}
