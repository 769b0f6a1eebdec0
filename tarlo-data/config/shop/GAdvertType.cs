/*
 * Numbers the reasons for a video from 1 to 8, with size one above the last for arrays indexed by
 * id.
 */
namespace TarloData;

/// <summary>What a video is watched for.</summary>
public static class GAdvertType
{
    public const int QuickDispatch = 1;
    public const int SuperAdventure = 2;
    public const int RefreshBless = 3;
    public const int MorePower = 4;
    public const int MoreGold = 5;
    public const int RefreshShop = 6;
    public const int RefreshTalent = 7;
    public const int RefreshSprite = 8;

    public static int size = 9;
}
