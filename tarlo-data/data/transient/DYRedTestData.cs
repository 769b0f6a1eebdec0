namespace TarloData;

[DynamicData(EnumDynamicType.redTest, unregistered = true)]
public partial class DYRedTestData
{
    [Kept] public bool addCoin;
    [Kept] public bool addDiamond;
    [Kept] public bool addCurrency;
}
