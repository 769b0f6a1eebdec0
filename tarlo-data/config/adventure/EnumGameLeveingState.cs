/*
 * Starts at 0, so an int that was never set reads as none.
 */
namespace TarloData;

/// <summary>States of the auto-run.</summary>
public static class EnumGameLeveingState
{
    public const int none = 0;
    public const int free = 1;
    public const int wait = 2;
    public const int finish = 3;
}
