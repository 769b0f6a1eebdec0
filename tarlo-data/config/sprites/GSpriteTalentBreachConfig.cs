namespace TarloData;

/// <summary>What a sprite's n-th talent break-through costs.</summary>
[Table(129), Saved]
public partial class GSpriteTalentBreachConfig : BaseConfig
{
    public int key;
    public int diamondNum;
    public int scrollNum;
}
