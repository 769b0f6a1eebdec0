namespace TarloData;

/// <summary>Where the game is distributed.</summary>
public static class GChannelType
{
    public const string Appstore = "appstore";
    public const string Overseas = "overseas";
    public const string Android = "android";
    public const string Googleplay = "googleplay";
    public const string Gamestore = "gamestore";
    public const string Gamebox = "gamebox";

    public static int size = 0;
}
