using TarloGame;

namespace Tarlo.Tests;

public class RoomWaysTests
{
    private const int _normal = EnumBattleModeType.normal, _tower = EnumBattleModeType.tower, _duel = EnumBattleModeType.pvp, _tutorial = EnumBattleModeType.guide;
    private const int _init = EnumAdventureRoomType.init, _lucky = EnumAdventureRoomType.lucky, _battle = EnumAdventureRoomType.battle, _leader = EnumAdventureRoomType.leader;

    /// <summary>The state in which a room is entered, and what its end shows.</summary>
    [Theory]
    [InlineData(_normal, _init, 1, true, false, EnumBattleCenterState.init, RoomEnd.nothing)]
    [InlineData(_normal, _lucky, 4, true, false, EnumBattleCenterState.blessing, RoomEnd.blessed)]
    [InlineData(_normal, _battle, 3, true, false, EnumBattleCenterState.battle, RoomEnd.victory)]
    [InlineData(_normal, _battle, 3, false, false, EnumBattleCenterState.battle, RoomEnd.defeat)]
    [InlineData(_normal, _leader, 5, true, false, EnumBattleCenterState.battle, RoomEnd.victory)]
    [InlineData(_normal, _leader, 5, false, false, EnumBattleCenterState.battle, RoomEnd.defeat)]
    [InlineData(_tutorial, _init, 1, true, false, EnumBattleCenterState.init, RoomEnd.nothing)]
    [InlineData(_tutorial, _lucky, 4, true, false, EnumBattleCenterState.blessing, RoomEnd.blessed)]
    [InlineData(_tutorial, _battle, 2, true, false, EnumBattleCenterState.battle, RoomEnd.victory)]
    [InlineData(_tutorial, _leader, 5, false, false, EnumBattleCenterState.battle, RoomEnd.defeat)]
    // Closed there: the player stands before the room's door again.
    [InlineData(_normal, _init, 1, false, true, EnumBattleCenterState.init, RoomEnd.resumed)]
    [InlineData(_normal, _battle, 2, false, true, EnumBattleCenterState.init, RoomEnd.resumed)]
    [InlineData(_normal, _battle, 3, false, true, EnumBattleCenterState.end, RoomEnd.resumed)]
    [InlineData(_normal, _battle, 3, true, true, EnumBattleCenterState.end, RoomEnd.resumed)]
    [InlineData(_normal, _leader, 5, false, true, EnumBattleCenterState.end, RoomEnd.resumed)]
    [InlineData(_normal, _lucky, 4, false, true, EnumBattleCenterState.end, RoomEnd.resumedAtStatue)]
    [InlineData(_normal, _lucky, 4, true, true, EnumBattleCenterState.end, RoomEnd.resumedAtStatue)]
    [InlineData(_tutorial, _battle, 2, false, true, EnumBattleCenterState.init, RoomEnd.resumed)]
    [InlineData(_tutorial, _lucky, 4, false, true, EnumBattleCenterState.end, RoomEnd.resumedAtStatue)]
    [InlineData(_tutorial, _leader, 5, false, true, EnumBattleCenterState.end, RoomEnd.resumed)]
    [InlineData(_tower, _init, 1, true, false, EnumBattleCenterState.init, RoomEnd.nothing)]
    [InlineData(_tower, _battle, 2, true, false, EnumBattleCenterState.battle, RoomEnd.nextFloorRoom)]
    [InlineData(_tower, _battle, 2, false, false, EnumBattleCenterState.battle, RoomEnd.floorFailed)]
    [InlineData(_tower, _battle, 2, false, true, EnumBattleCenterState.init, RoomEnd.floorFailed)]
    [InlineData(_tower, _battle, 2, true, true, EnumBattleCenterState.init, RoomEnd.nextFloorRoom)]
    [InlineData(_duel, _battle, 2, false, true, -1, null)]
    public void EveryRoomLeadsOn(int mode, int type, int id, bool isWin, bool dropOut, int state, RoomEnd? end)
    {
        Assert.Equal(state, RoomWays.getState(mode, new AdventureRoomData { ID = id, type = type }, dropOut));
        if (end != null)
            Assert.Equal(end, RoomWays.getEnd(mode, type, isWin, dropOut));
    }

    [Fact]
    public void TheLastFightOfAFloorPassesIt() => Assert.Equal(RoomEnd.floorPassed, RoomWays.getEnd(_tower, _battle, true, false, isLastRoom: true));
}
