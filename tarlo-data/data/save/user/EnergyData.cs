namespace TarloData;

[JsonRecord]
public partial class EnergyData
{
    public SafeInt count;
    /// <summary>From when on energy recovers; moves on by whole recovery times.</summary>
    public long useTime;

    public EnergyData() { }

    public EnergyData(SafeInt count, long useTime)
    {
        this.count = count;
        this.useTime = useTime;
    }
}
