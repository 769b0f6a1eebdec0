namespace TarloData;

/// <summary>Types of passing records.</summary>
public static class EnumDynamicType
{
    public const int battle = 10001;
    public const int battleUnit = 10002;
    public const int attributeItem = 10003;
    public const int attribute = 10004;
    public const int battleSkill = 10005;
    public const int attributeAction = 10006;
    public const int ability = 10007;
    public const int adventure = 10008;
    public const int pvp = 10009;
    public const int redTest = 10010;
    public const int sprite = 10011;
}
