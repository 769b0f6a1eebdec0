/*
 * Numbers the effects in three ranges: 1 to 7 alter a skill, 101 and 102 generate a buff or state,
 * and 201 changes a unit's attributes.
 */
namespace TarloData;

/// <summary>What passive abilities do.</summary>
public static class EnumAbilityResultType
{
    public const int none = 0;
    public const int skillDamage = 1;
    public const int skillAccurate = 2;
    public const int skillCirt = 3;
    public const int skillCirtEffect = 4;
    public const int replaceSkillBuff = 5;
    public const int replaceSkillState = 6;
    public const int addSkillSpacial = 7;
    public const int generateBuff = 101;
    public const int generateState = 102;
    public const int unitAttrChange = 201;
}
