namespace TarloData;

/// <summary>Numbers and texts that several screens and rules share.</summary>
public static class ConstantUtils
{
    /// <summary>Scale of a pressed button.</summary>
    public const float btnScale = 0.9f;
    /// <summary>Seconds until a press is a long one.</summary>
    public const float longPressTime = 0.3f;
    public const int hundredI = 100;
    public const float hundredF = 100;
    public const double hundredD = 100;
    /// <summary>The smallest team.</summary>
    public const int minSpriteNum = 3;
    public const int no = 0;
    public const int yes = 1;
    /// <summary>Milliseconds between two messages of a duel.</summary>
    public const long pvpSyncTime = 2000;
    public const int maxTalentNum = 6;
    public const int one = 1;
    public const int two = 2;
    public const int three = 3;
    public const int four = 4;
    /// <summary>Name of a player who has none.</summary>
    public const string defaultName = "冒险者";
    /// <summary>Two values that differ by less are equal.</summary>
    public const float mistakeNum = 0.0001f;
}
