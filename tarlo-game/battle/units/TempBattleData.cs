namespace Battle;

/// <summary>What the skill in progress has done to one of its targets.</summary>
public sealed class TempBattleData
{
    public bool beHitSuccess = true;
}
