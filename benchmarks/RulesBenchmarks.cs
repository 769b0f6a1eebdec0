/*
 * Measures the game's rules on a player's data: a frame of all systems, the attributes of one
 * sprite and the sorting of the sprite list. Each setup first builds an ArenaGame, since LateSave
 * and the system helpers work on the global player. LateSave then grows that player, either with a
 * whole late save or with sprites alone, and other benchmarks use it too.
 */
using BenchmarkDotNet.Attributes;
using Tarlo.Arena;
using TarloData;
using TarloEngine;
using TarloSystem;

namespace Tarlo.Benchmarks;

/// <summary>One frame of all game systems: a save of many months against a new one. The ratio should stay near 1.</summary>
[Config(typeof(SideBySide))]
public class RulesFrame
{
    private ArenaGame _game = null!;

    [Params(false, true)]
    public bool lateSave;

    [GlobalSetup]
    public void setUp()
    {
        _game = new ArenaGame();
        if (lateSave)
            LateSave.fill();
    }

    [GlobalCleanup]
    public void end() => _game.Dispose();

    [Benchmark]
    public void frame() => GameC.sys.onFrame(16);
}

/// <summary>An owned sprite's attributes with its kept base values, against computing them from nothing.</summary>
[Config(typeof(SideBySide))]
public class RulesAttributes
{
    private ArenaGame _game = null!;
    private SpriteData _sprite = null!;

    [GlobalSetup]
    public void setUp()
    {
        _game = new ArenaGame();
        _sprite = SpriteSystemUtils.createSpriteData(101, GRareType.S, 60);
    }

    [GlobalCleanup]
    public void end() => _game.Dispose();

    [Benchmark]
    public AttributePackage kept() => SpriteSystemUtils.createPlayerAttriutePackageData(_sprite);

    [Benchmark(Baseline = true)]
    public AttributePackage computed()
    {
        // Replacing the kept data forces the following call to work it out again; otherwise this
        // would measure the same as kept.
        DYSpriteData.serialData(_sprite.serialID).attrData = new SpriteAttrData();
        return SpriteSystemUtils.createPlayerAttriutePackageData(_sprite);
    }
}

/// <summary>Sorting the sprite list, at two sizes ten times apart.</summary>
[Config(typeof(SideBySide))]
public class RulesSpriteList
{
    private ArenaGame _game = null!;

    /// <summary>
    /// The two rows show how the cost grows. With n log n steps, ten times the sprites should take
    /// about 16 times as long.
    /// </summary>
    [Params(50, 500)]
    public int sprites;

    [GlobalSetup]
    public void setUp()
    {
        _game = new ArenaGame();
        LateSave.addSprites(sprites);
    }

    [GlobalCleanup]
    public void end() => _game.Dispose();

    [Benchmark]
    public SList<long> sort() => SpriteSystemUtils.getSpriteSerialIdListByEle(0);
}

/// <summary>What a player has after many months.</summary>
internal static class LateSave
{
    /// <summary>
    /// Needs a running game. The sprites come first, because the dispatch cells below use the first
    /// of them.
    /// </summary>
    public static void fill()
    {
        addSprites(400);
        GStoneConfig kind = GStoneConfig.getGDic().First();
        // The last two arguments run through 1 to 5 and 0 to 9. Since 5 divides 10 they move
        // together, giving ten different pairs with 60 stones each.
        for (int i = 0; i < 600; i++)
            BagSystemUtils.onStoneAdd(BagSystemUtils.createStoneData(kind.id, kind.shape[0], i % 5 + 1, i % 10));
        DispatchSystemUtils.initDispatchArea();
        // Takes only the last entry of the map; OfType also skips empty places.
        foreach (DispatchCellData cell in GPlayer.data.dispatch.dispatchAreaData!.cellDataMap[^1]!.OfType<DispatchCellData>())
        {
            EventAddDispatchSpriteData.create(cell.serialID, GPlayer.data.sprite.spriteSerialIdList[0]).dispatch();
            EventUpdateDispatchCellData.create(cell.serialID, EnumDispatchCellState.collectState).dispatch();
        }
        // Ids run from 1001 to 1100. The expiry is so far off that no mail runs out, yet
        // multiplying it by 1,000 still fits in a long.
        for (int i = 1; i <= 100; i++)
            GPlayer.data.email.emailMap.put(i + 1000, new EmailItem { id = i + 1000, expire_time = long.MaxValue / 2000 });
    }

    public static void addSprites(int count)
    {
        // Three cycles of 3, 7 and 60 repeat together only after 420 sprites, so the 400 of a late
        // save all differ. For i = 100 the arguments are 102, 3 and 41.
        for (int i = 0; i < count; i++)
            SpriteSystemUtils.addSprite(SpriteSystemUtils.createSpriteData(101 + i % 3, i % 7 + 1, i % 60 + 1));
    }
}
