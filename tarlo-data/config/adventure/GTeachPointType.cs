/*
 * Numbers the teaching pages, the values of GTeachConfig.id, with related subjects grouped in the
 * same hundred. ofState reckons the page of a battle state from its number instead of looking it
 * up, so the two numberings depend on each other.
 */
namespace TarloData;

/// <summary>What teaching pages are about.</summary>
public static class GTeachPointType
{
    public const int Vitality = 51;
    public const int Life = 52;
    public const int Coma = 53;
    public const int SkillChange = 101;
    public const int ElementResonance = 102;
    public const int ElementResist = 103;
    public const int SkillInfo = 200;
    public const int SkillPos = 201;
    public const int SkillHitTarget = 202;
    public const int SkillCureTarget = 203;
    public const int SkillCD = 204;
    public const int AttrGain = 301;
    public const int AttrReduce = 302;
    /// <summary>
    /// ofState adds a state's distance from imprison to this number: a state 2 above imprison gives
    /// 403. Pages 401 to 404 therefore have to keep the order and spacing of EnumStateType.
    /// </summary>
    public const int StateImprison = 401;
    public const int StateRestrain = 402;
    public const int StateWeak = 403;
    public const int StateSilence = 404;
    public const int SpecialRemoveBuff = 501;
    public const int SpecialRemoveDebuff = 502;
    public const int SpecialBackward = 503;
    public const int SpecialForward = 504;
    public const int SpecialBeatBack = 505;
    public const int SpecialBeatForward = 506;
    public const int SpecialClearUp = 507;
    public const int SpecialPenetrate = 508;
    public const int SpecialTerminat = 509;
    public const int SpecialRescue = 510;
    public const int BattleAttack = 601;
    public const int BattleAttacked = 602;

    public static int size = 0;

    /// <summary>The page that explains an abnormal state.</summary>
    public static int ofState(int state) => StateImprison - EnumStateType.imprison + state;
}
