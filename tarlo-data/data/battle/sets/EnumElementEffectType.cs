namespace Battle;

/// <summary>How the elements of skill, caster and target meet.</summary>
public static class EnumElementEffectType
{
    public const short increase = 1;
    public const short weaken = 2;
    public const short increaseAndWeaken = 3;
    public const short noIncreaseAndWeanken = 4;
}
