using Tarlo.Arena;

namespace Tarlo.Tests;

/// <summary>One game for all tests of rules; each of them begins with a new player.</summary>
public sealed class RunningGame : IDisposable
{
    public readonly ArenaGame game = new();

    public void Dispose() => game.Dispose();
}

[CollectionDefinition("rules")]
public sealed class RulesCollection : ICollectionFixture<RunningGame>;

/// <summary>A test on the save of a new player. An error line that the test didn't take fails it: a fault in an event handler is only logged.</summary>
[Collection("rules")]
public abstract class RulesTest : IDisposable
{
    protected readonly ArenaGame game;

    protected RulesTest(RunningGame running)
    {
        game = running.game;
        game.beginAnew();
        game.takeErrors();
    }

    protected static PlayerData save => GPlayer.data;

    public void Dispose() => Assert.Empty(game.takeErrors());

    protected void expectError(string text) => Assert.Contains(game.takeErrors(), error => error.Contains(text));

    /// <summary>Puts resources into the bag or the purse.</summary>
    protected static void give(params (int id, int count)[] resources)
    {
        var rewards = new SList<RewardData>();
        foreach ((int id, int count) in resources)
            rewards.add(UserSystemUtils.createRes(id, count));
        UserSystemUtils.sendReward(rewards);
    }

    protected static SpriteData addSprite(int kind, int rare = 1, int level = 1)
    {
        SpriteData sprite = SpriteSystemUtils.createSpriteData(kind, rare, level);
        EventAddSpriteData.create(sprite).dispatch();
        return sprite;
    }

    protected static StoneData addStone(int kind, int shape, int quality, int level = 0)
    {
        StoneData stone = BagSystemUtils.createStoneData(kind, shape, quality, level);
        EventStoneAddData.create(stone).dispatch();
        return stone;
    }

    protected static void inlay(SpriteData sprite, int shape, StoneData stone, long oldStone = 0)
    {
        var evt = EventStoneInlayData.create();
        (evt.spriteSerialId, evt.shape, evt.stoneSerialId, evt.oldStoneSerialId, evt.inlay) = (sprite.serialID, shape, stone.serialID, oldStone, true);
        evt.dispatch();
    }
}
