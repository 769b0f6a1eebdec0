namespace TarloData;

[JsonRecord]
public partial class AdventureLevelData
{
    public SafeInt level = 1;
    public SafeInt curAdvExp;
    /// <summary>Experience that this level needs.</summary>
    public SafeInt maxAdvExp;

    public AdventureLevelData() { }

    public AdventureLevelData(SafeInt level, SafeInt curAdvExp, SafeInt maxAdvExp)
    {
        this.level = level;
        this.curAdvExp = curAdvExp;
        this.maxAdvExp = maxAdvExp;
    }
}
