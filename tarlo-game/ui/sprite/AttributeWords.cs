namespace TarloGame;

/// <summary>What the attributes do, for whoever holds one of them.</summary>
internal static class AttributeWords
{
    /// <summary>For a gain: of a stone or a blessing.</summary>
    public static string of(int type) => GAttributeConfig.getG(type)?.describe + "：" + useOf(type);

    private static string useOf(int type) => type switch
    {
        GAttributeType.Speed => "越快越先行动",
        GAttributeType.Hit => "对手更难闪避",
        GAttributeType.Crit => "更容易打出暴击",
        GAttributeType.Def => "受到的伤害更少",
        GAttributeType.Dodge => "更容易躲开攻击",
        GAttributeType.Toughness => "更不容易被暴击",
        GAttributeType.Hp => "越多越耐打",
        _ => "越高打得越重",
    };

    /// <summary>For all that a sprite has. The value itself isn't the chance: each further point is worth less.</summary>
    public static string of(int type, float value)
    {
        string share = CommonUtils.toPercent(Math.Abs(AttributeHandle.toShare(value)));
        string? words = type switch
        {
            GAttributeType.Crit => value < 0 ? "打不出暴击，伤害减少" + share : "有" + share + "的机会打出暴击\n对手的韧性会压低它",
            GAttributeType.Dodge => value < 0 ? "躲不开攻击，受到的伤害增加" + CommonUtils.toPercent(-value) : "有" + share + "的机会躲开攻击\n对手的命中会压低它",
            GAttributeType.Def => "受到的伤害" + (value < 0 ? "增加" : "减少") + share,
            _ => null,
        };
        return words == null ? of(type) : GAttributeConfig.getG(type)?.describe + CommonUtils.toPercent(value) + "：\n" + words;
    }
}
