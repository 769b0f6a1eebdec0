namespace TarloData;

/// <summary>Where a reward comes from.</summary>
public static class EnumSendRewardType
{
    public const int normal = 1;
    public const int dispatch = 2;
    public const int shop = 3;
    public const int tower = 4;
    public const int ad = 5;
    public const int adventureGameLeveling = 6;
    public const int achievementReward = 7;
    public const int sign = 8;
    public const int email = 9;
    public const int pvp = 10;
    public const int receivePack = 11;
    public const int spriteBatchRelease = 12;
}
