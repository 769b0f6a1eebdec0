/*
 * Login section of PlayerData, which keeps only a login time.
 */
namespace TarloData;

[JsonRecord]
public partial class SDLoginData : BaseSaveData
{
    public int loginTime;
}
