namespace TarloData;

/// <summary>What a player tells the room. The data depends on the phase.</summary>
[JsonRecord]
public partial class PvpPlayerCustomProfile
{
    public string? avatar;
    /// <summary>One of <see cref="EnumPvpPlayerPhase"/>.</summary>
    public int phase = EnumPvpPlayerPhase.spriteSelect;
    public string? data;

    public static PvpPlayerCustomProfile buildCustomProfile(int phase, string data, string avatar) => new() { phase = phase, data = data, avatar = avatar };

    /// <summary>One of the three numbers that a player in the first two phases tells; 0 for none or a text that is no number.</summary>
    public int getSpriteInfoNum(int index)
    {
        if (phase is not (EnumPvpPlayerPhase.spriteSelect or EnumPvpPlayerPhase.ready))
            return 0;
        string[] numbers = (data ?? "").Split('-');
        return index < numbers.Length && int.TryParse(numbers[index], out int number) ? number : 0;
    }

    public int getSpriteCount() => getSpriteInfoNum(0);

    /// <summary>Taken from the profile once; afterwards the match counts on.</summary>
    public int getPvpVictoryNum()
    {
        var match = DYPvpData.shareData;
        if (match.enemyVictoryNum == -1)
            match.enemyVictoryNum = getSpriteInfoNum(1);
        return match.enemyVictoryNum;
    }

    public int getPvpFailNum()
    {
        var match = DYPvpData.shareData;
        if (match.enemyFailNum == -1)
            match.enemyFailNum = getSpriteInfoNum(2);
        return match.enemyFailNum;
    }
}
