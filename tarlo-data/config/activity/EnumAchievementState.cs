/*
 * Counts from 1, so an int that was never set matches none of these states.
 */
namespace TarloData;

/// <summary>States of an achievement.</summary>
public static class EnumAchievementState
{
    public const int none = 1;
    public const int activie = 2;
    public const int reward = 3;
    public const int finish = 4;
}
