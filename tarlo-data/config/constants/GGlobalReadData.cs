/*
 * Declares one row of named settings, each marked as unread, so the packer accepts only 0 or empty
 * values here. Before a setting can carry a value its mark has to go, or the packer refuses the
 * content.
 */
namespace TarloData;

/// <summary>Carried in the file, used by nothing.</summary>
[SingleRow(102)]
public partial class GGlobalReadData : BaseData
{
    [Unread] public int ownPlayerNum;
    [Unread] public int playerNameLength;
    [Unread] public bool isNameUseAreaIDAsFront;
    [Unread] public bool canPlayerNameRepeat;
    [Unread] public int clientOfflineWorkTimeChangeDailyNum;
    [Unread] public int showNetDelayMinTime;
    [Unread] public int showNetDelayMaxTime;
    [Unread] public int activationCodeLength;
    [Unread] public bool activationCodeUseBatch;
    [Unread] public int infoLogKeepTime;
    [Unread] public int infoLogKeepNum;
    [Unread] public int clientRandomSeedNum;
    [Unread] public int pageToolShowCD;
    [Unread] public int bigFloatWei;
    [Unread] public string strtest = "";
}
