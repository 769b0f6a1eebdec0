namespace TarloData;

[JsonRecord]
public partial class SDCurrencyData : BaseSaveData
{
    public SafeInt gold;
    public SafeInt diamond;

    public SDCurrencyData() { }

    public SDCurrencyData(SafeInt gold, SafeInt diamond)
    {
        this.gold = gold;
        this.diamond = diamond;
    }
}
