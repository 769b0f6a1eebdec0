namespace TarloData;

/// <summary>Hands the attributes to the battle's attribute packages.</summary>
public class GAttributeConfigEx : IConfigEx
{
    /// <summary>Life, vitality and attack: what levels and base values act on.</summary>
    public static readonly int[] baseAttributeArr = [GAttributeType.Hp, GAttributeType.Vit, GAttributeType.Atk];

    /// <summary>The attributes that stones, blessings and monsters' bonuses raise.</summary>
    public static readonly int[] secondAttributeArr =
    [
        GAttributeType.Speed, GAttributeType.Hit, GAttributeType.Crit,
        GAttributeType.Def, GAttributeType.Dodge, GAttributeType.Toughness,
    ];

    /// <summary>By attribute: left out when a unit heals its own side, so that a heal can't miss.</summary>
    public static readonly bool[] excludeAttrType =
        [false, false, false, false, false, true, false, false, false, true];

    public void onInit() => AttributePackage.initConfig();
}
