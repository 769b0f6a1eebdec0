namespace Battle;

/// <summary>The moments at which passive abilities look whether they act.</summary>
public static class EnumAbilityTiming
{
    public const int none = 0;
    /// <summary>The owner has chosen a skill.</summary>
    public const int spellSkill = 1;
    /// <summary>The skill has chosen a target.</summary>
    public const int selectedTarget = 2;
    public const int roundStart = 3;
    public const int vitChange = 4;
    /// <summary>The owner has changed its row.</summary>
    public const int coorChange = 5;
    public const int stateChange = 6;
    public const int elementChange = 7;
    /// <summary>The skill has struck or healed a target.</summary>
    public const int afterSkillDPH = 21;
}
