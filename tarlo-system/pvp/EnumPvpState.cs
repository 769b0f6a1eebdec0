namespace TarloSystem;

/// <summary>How far a player is on the way to a duel.</summary>
public static class EnumPvpState
{
    public const int none = 1;
    public const int initing = 2;
    public const int initFinish = 3;
    public const int checkVersion = 4;
    public const int createRoom = 5;
    public const int joinRoom = 6;
    /// <summary>Alone in the own room.</summary>
    public const int readying = 7;
    /// <summary>Two in the room: both choose their teams.</summary>
    public const int joinRoomReadying = 8;
    /// <summary>The teams travel.</summary>
    public const int waitEnter = 9;
    public const int runing = 10;
    public const int exiting = 11;
}
