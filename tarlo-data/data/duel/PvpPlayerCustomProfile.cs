namespace TarloData;

/// <summary>What a player tells the room. The data depends on the phase.</summary>
[JsonRecord]
public partial class PvpPlayerCustomProfile
{
    /// <summary>Which of the three numbers these are.</summary>
    public const int VICTORIES = 1, DEFEATS = 2;

    public string? avatar;
    /// <summary>One of <see cref="EnumPvpPlayerPhase"/>.</summary>
    public int phase = EnumPvpPlayerPhase.spriteSelect;
    public string? data;

    public static PvpPlayerCustomProfile buildCustomProfile(int phase, string data, string avatar) => new() { phase = phase, data = data, avatar = avatar };

    /// <summary>One of the three numbers that a player in the first two phases tells; 0 for none or a text that is no number.</summary>
    public int getSpriteInfoNum(int index) => Math.Max(0, find(index));

    /// <summary>−1 for a number that isn't told.</summary>
    private int find(int index)
    {
        if (phase is not (EnumPvpPlayerPhase.spriteSelect or EnumPvpPlayerPhase.ready))
            return -1;
        string[] numbers = (data ?? "").Split('-');
        return index < numbers.Length && int.TryParse(numbers[index], out int number) ? number : -1;
    }

    public int getSpriteCount() => getSpriteInfoNum(0);

    /// <summary>Taken from the profile once; afterwards the match counts on.</summary>
    public int getPvpVictoryNum()
    {
        var match = DYPvpData.shareData;
        if (match.enemyVictoryNum == -1)
            match.enemyVictoryNum = find(VICTORIES);
        return Math.Max(0, match.enemyVictoryNum);
    }

    public int getPvpFailNum()
    {
        var match = DYPvpData.shareData;
        if (match.enemyFailNum == -1)
            match.enemyFailNum = find(DEFEATS);
        return Math.Max(0, match.enemyFailNum);
    }
}
