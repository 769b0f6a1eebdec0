namespace TarloData;

/// <summary>Version 5 begins anew. Of the old save only the number of watched videos stays; the login fills the rest like a new player's.</summary>
public class LevelUpV4 : BaseSaveDataLevelUp
{
    public int getVersion() => 4;

    public void onLevelUp(Player player)
    {
        var fresh = new PlayerData
        {
            saveDid = GameC.nativeSdk.getDeviceID(),
            saveUuid = Guid.NewGuid().ToString("N"),
            createTime = DateControl.getTimeMillis().ToString(),
        };
        fresh.user.adData.recordData.totalCount = GPlayer.data.user.adData.recordData.totalCount;
        player.setData(fresh);
    }
}
