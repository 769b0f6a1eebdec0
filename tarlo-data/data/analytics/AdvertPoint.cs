namespace TarloData;

/// <summary>What every record of a video says: who, and which offer.</summary>
internal static class AdvertPoint
{
    public static (string userId, int adType, string adName) of(int adType) => (GPlayer.data.saveDid, adType, GAdvertTypeConfig.getG(adType)?.name ?? "");
}
