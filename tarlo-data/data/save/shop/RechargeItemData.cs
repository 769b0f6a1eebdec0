namespace TarloData;

[JsonRecord]
public partial class RechargeItemData : BaseSaveData
{
    public SafeInt keyId;
    public bool isDouble;
    public bool isGet;
}
