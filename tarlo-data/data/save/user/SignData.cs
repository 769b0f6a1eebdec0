namespace TarloData;

[JsonRecord]
public partial class SignData
{
    /// <summary>The day of the week-long cycle whose reward comes next.</summary>
    public SafeInt days = 1;
    public SafeInt continuousDays;
    public long signTime;
    /// <summary>The sign-in before that one. The clock may have been wrong for either.</summary>
    public long earlierSignTime;
    /// <summary>1 when the extra reward for three, five and seven days in a row has been taken.</summary>
    public int val3;
    public int val5;
    public int val7;
    /// <summary>What a new day has ended, as long as the clock may have been wrong then; null if nothing.</summary>
    public SignData? ended;

    /// <summary>Days, and what was taken for them.</summary>
    public void copyTo(SignData other) =>
        (other.days, other.continuousDays, other.val3, other.val5, other.val7) = (days.v, continuousDays.v, val3, val5, val7);
}
