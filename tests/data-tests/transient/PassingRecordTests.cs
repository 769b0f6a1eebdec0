/*
 * Checks which state of pooled and shared battle data survives a reset and which doesn't. Each
 * test first sets fields to values unlike their defaults, then resets or reuses the object and
 * compares. Stages is created before each test and disposed after it, and its log collects the
 * errors that a test expects. The last test covers a player profile, whose numbers are parsed out
 * of one string.
 */
using TarloData;

namespace Tarlo.Tests;

public sealed class PassingRecordTests : IDisposable
{
    private readonly Stages _stages = new();

    public void Dispose() => _stages.Dispose();

    [Fact]
    public void a_unit_brings_nothing_along_from_its_last_battle()
    {
        var unit = DYBattleUnitData.create();
        // Kept so that the end of the test can prove the reused unit got a new package: whoever
        // still holds the old one doesn't share it with the next battle.
        AttributePackage attributes = unit.attrPackage;
        (unit.rowNum, unit.colNum, unit.cfgID, unit.level, unit.hp, unit.vit, unit.faction) = (3, 4.5f, 70, 30, 12, 8, EnumUnitFaction.monster);
        unit.dispose();
        // dispose puts the unit back into the pool, and the next create hands out the same object,
        // so leftovers would be visible.
        Assert.Same(unit, DYBattleUnitData.create());
        Assert.Equal((1, 1f, 1, 1, 0f, 0f, 0), (unit.rowNum, unit.colNum, unit.cfgID, unit.level, unit.hp, unit.vit, unit.faction));
        Assert.NotSame(attributes, unit.attrPackage);
    }

    [Fact]
    public void a_new_connection_forgets_the_match_and_a_rematch_keeps_the_room()
    {
        DYPvpData match = DYPvpData.shareData;
        Assert.Same(match, DYPvpData.shareData);
        play();
        // A rematch clears the result, the rows and the running flag, but keeps the players and
        // the count of wins.
        match.initReGameData();
        Assert.Equal(("me", 1, 3, -1, 0, false), (match.ownPlayerId, match.playerDataMap.size(), match.enemyVictoryNum, match.result, match.rowMap.size(), match.gameing));

        play();
        // This goes further and drops the players, the seed and the wins too, yet roomNo and
        // isRoomOwner stay. The object is reset in place, so the reference in match remains valid.
        DYPvpData.clearShareData();
        Assert.Equal(("", 0, -1, -1, 0u, true), (match.ownPlayerId, match.playerDataMap.size(), match.enemyVictoryNum, match.result, match.roomSeed, match.networkState));
        Assert.Equal(("room", true), (match.roomNo, match.isRoomOwner));

        // Sets each compared field away from its reset value; it runs before both resets, because
        // the first has already changed some of them.
        void play()
        {
            (match.ownPlayerId, match.roomNo, match.isRoomOwner, match.roomSeed, match.enemyVictoryNum, match.result, match.gameing, match.networkState) = ("me", "room", true, 5, 3, 1, true, false);
            match.playerDataMap.put("me", new PvpPlayerData());
            match.rowMap.put(7, 2);
        }
    }

    [Fact]
    public void a_type_that_nobody_registers_is_told_and_null()
    {
        Assert.Null(DYRedTestData.shareData);
        Assert.Equal("[DataControl] 指定数据key未注册或不存在", Assert.Single(_stages.log.errors));
        // The expected error is taken off the log before Dispose runs.
        _stages.log.lines.Clear();
    }

    [Fact]
    public void every_other_type_can_be_asked_for()
    {
        // Covers the eleven type numbers from battle on, without the unregistered redTest.
        // Comparing dataType catches a type registered under another's number.
        foreach (int type in Enumerable.Range(EnumDynamicType.battle, 11).Where(type => type != EnumDynamicType.redTest))
            Assert.Equal(type, GameC.data.getShareData<BaseDynamicData>(type)!.dataType);
    }

    [Fact]
    public void a_count_of_wins_is_taken_from_the_profile_once()
    {
        // The string holds sprites, wins and losses in this order; a part that isn't a number,
        // like x, reads as 0.
        var profile = PvpPlayerCustomProfile.buildCustomProfile(EnumPvpPlayerPhase.ready, "6-12-x", "");
        Assert.Equal((6, 12, 0), (profile.getSpriteCount(), profile.getPvpVictoryNum(), profile.getPvpFailNum()));
        profile.data = "5-40-1";
        // The sprite count follows the new string, but the wins stay at 12, because the first
        // reading is kept.
        Assert.Equal((5, 12), (profile.getSpriteCount(), profile.getPvpVictoryNum()));
        // In this phase the sprite count is 0 whatever the string says.
        profile.phase = EnumPvpPlayerPhase.readyOver;
        Assert.Equal(0, profile.getSpriteCount());
    }
}
