namespace TarloSystem;

public static class AdUtils
{
    /// <summary>The videos of all kinds that were watched to their end today.</summary>
    public static int getDayCount()
    {
        int sum = 0;
        GPlayer.data.user.adData.recordDayCount.forEach((_, count) => sum += count);
        return sum;
    }
}
