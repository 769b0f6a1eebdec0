namespace TarloGame;

/// <summary>What a room's end shows.</summary>
public enum RoomEnd
{
    nothing,
    /// <summary>What the victory has brought, then the way on.</summary>
    victory,
    /// <summary>The run is over.</summary>
    defeat,
    /// <summary>The blessing is taken: the way on.</summary>
    blessed,
    /// <summary>The run goes on after the game was closed: the team comes in and waits for the player.</summary>
    resumed,
    /// <summary>The same next to a statue that has given its blessing.</summary>
    resumedAtStatue,
    nextFloorRoom,
    floorPassed,
    floorFailed,
}

/// <summary>The way through the rooms of an adventure, the tutorial or the tower: in which state each is entered, and what follows it.</summary>
public static class RoomWays
{
    /// <summary>The room after the quiet first one.</summary>
    private const int _secondRoom = 2;

    /// <summary>By the type of the room.</summary>
    private static readonly int[] _states = [EnumBattleCenterState.init, EnumBattleCenterState.blessing, EnumBattleCenterState.battle, EnumBattleCenterState.battle];

    /// <summary>The state in which a room is entered; −1 for none.</summary>
    /// <param name="dropOut">The game was closed in this room: the player stands before its door again.</param>
    public static int getState(int mode, AdventureRoomData room, bool dropOut) => (mode, dropOut) switch
    {
        (_, false) => room.type >= 0 && room.type < _states.Length ? _states[room.type] : -1,
        (EnumBattleModeType.normal or EnumBattleModeType.guide, true) =>
            room.type == EnumAdventureRoomType.init || room.ID == _secondRoom ? EnumBattleCenterState.init : EnumBattleCenterState.end,
        (EnumBattleModeType.tower, true) => EnumBattleCenterState.init,
        _ => -1,
    };

    /// <param name="roomType">The room that has ended.</param>
    /// <param name="isLastRoom">No room follows.</param>
    public static RoomEnd getEnd(int mode, int roomType, bool isWin, bool dropOut, bool isLastRoom = false) => (mode, roomType, isWin, dropOut) switch
    {
        (EnumBattleModeType.tower, EnumAdventureRoomType.battle, false, _) => RoomEnd.floorFailed,
        (EnumBattleModeType.tower, EnumAdventureRoomType.battle, true, _) => isLastRoom ? RoomEnd.floorPassed : RoomEnd.nextFloorRoom,
        (EnumBattleModeType.tower, _, _, _) => RoomEnd.nothing,
        (_, EnumAdventureRoomType.lucky, _, false) => RoomEnd.blessed,
        (_, EnumAdventureRoomType.lucky, _, true) => RoomEnd.resumedAtStatue,
        (_, _, _, true) => RoomEnd.resumed,
        (_, EnumAdventureRoomType.init, _, false) => RoomEnd.nothing,
        (_, _, true, false) => RoomEnd.victory,
        (_, _, false, false) => RoomEnd.defeat,
    };
}
