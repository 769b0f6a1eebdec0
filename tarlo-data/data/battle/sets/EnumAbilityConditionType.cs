/*
 * Numbers what a passive ability can test, in two ranges: 1 to 9 and 100 to 108. An int field that
 * was never set reads as none.
 */
namespace TarloData;

/// <summary>Conditions of passive abilities. Those from 100 on look at the skill.</summary>
public static class EnumAbilityConditionType
{
    public const int none = 0;
    public const int vit = 1;
    public const int pos = 2;
    public const int state = 3;
    public const int element = 4;
    public const int relativePos = 5;
    public const int coma = 6;
    public const int buff = 7;
    public const int debuff = 8;
    public const int spriteAttribute = 9;
    /// <summary>
    /// Lowest of the skill range, so comparing with it tells the ranges apart: 107 is a skill's
    /// buff, 7 a buff outside that range.
    /// </summary>
    public const int skillCfgID = 100;
    public const int skillElement = 101;
    public const int skillEffect = 102;
    public const int skillCdRound = 103;
    public const int skillTargetRows = 104;
    public const int skillSelectType = 105;
    public const int skillCarryState = 106;
    public const int skillCarryBuff = 107;
    public const int skillCarrySpecial = 108;
}
