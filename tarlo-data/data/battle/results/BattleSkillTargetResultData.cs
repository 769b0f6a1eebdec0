namespace Battle;

/// <summary>What a skill did to one target.</summary>
public class BattleSkillTargetResultData
{
    public long unitSerialID;
    public bool removeComa;
    public bool addComa;
    public DPHResultData? resultData;
}
