namespace TarloSystem;

/// <summary>Durations as texts.</summary>
public static class stringTools
{
    /// <summary>"01:02:05"; days don't show.</summary>
    public static string setSecondToHourString(long seconds)
    {
        TimeSpan time = toTime(seconds);
        return $"{time.Hours:00}:{time.Minutes:00}:{time.Seconds:00}";
    }

    /// <summary>The largest unit alone, rounded up: "2时", "2分" or "59秒".</summary>
    public static string setSecondToDispatchTime(long seconds)
    {
        TimeSpan time = toTime(seconds);
        if (time.Hours > 0)
            return time.Hours + (time.Minutes != 0 || time.Seconds != 0 ? 1 : 0) + "时";
        return time.Minutes < 1 ? time.Seconds + "秒" : time.Minutes + (time.Seconds != 0 ? 1 : 0) + "分";
    }

    /// <summary>"1天1时1分"; less than a minute counts as one.</summary>
    public static string setSecondToShopTime(long seconds)
    {
        TimeSpan time = toTime(seconds);
        string text = time.Days >= 1 ? time.Days + "天" : "";
        if (time.Hours > 0)
            text += time.Hours + "时";
        int minutes = time.Minutes == 0 && time.Seconds != 0 ? 1 : time.Minutes;
        return minutes > 0 ? text + minutes + "分" : text;
    }

    /// <summary>"01:15", from an hour on "01:00:00", below a minute "00:00:05".</summary>
    public static string setSecondToMinuteString(long seconds)
    {
        TimeSpan time = toTime(seconds);
        return (int)time.TotalHours == 0 && time.Minutes > 0
            ? $"{time.Minutes:00}:{time.Seconds:00}"
            : $"{(int)time.TotalHours:00}:{time.Minutes:00}:{time.Seconds:00}";
    }

    private static TimeSpan toTime(long seconds) => TimeSpan.FromSeconds(Math.Max(0, seconds));
}
