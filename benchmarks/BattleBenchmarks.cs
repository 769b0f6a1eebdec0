/*
 * Times battle code at two scales: whole battles played without a screen, and a single skill cast
 * inside one battle that stays open. Both classes build an ArenaGame in setup and dispose it in
 * cleanup, so the game exists around the measured calls. BattleModes prepares, plays and ends a
 * battle for each seed, while BattleCast prepares one battle and keeps using its units.
 */
using Battle;
using BenchmarkDotNet.Attributes;
using Tarlo.Arena;
using TarloData;
using TarloEngine;

namespace Tarlo.Benchmarks;

/// <summary>A round of each mode, in whole battles; memory stays the same however many have been played, since records go back to their pools.</summary>
[Config(typeof(SideBySide)), OperationsPerSecond]
public class BattleModes
{
    private const int _rounds = 1000;

    private ArenaGame _game = null!;

    [Params("normal", "tower", "guide", "duel")]
    public string mode = "";

    [GlobalSetup]
    public void setUp() => _game = new ArenaGame();

    [GlobalCleanup]
    public void end() => _game.Dispose();

    /// <summary>
    /// The time is divided by 1,000 to give a cost per round. The last battle is played out, so 990
    /// rounds followed by a battle of 30 makes 1,020, still divided by 1,000.
    /// </summary>
    [Benchmark(OperationsPerInvoke = _rounds)]
    public void round()
    {
        // Seeds start again at 0 in each invocation, so every invocation prepares the same battles
        // in the same order.
        for (int seed = 0, played = 0; played < _rounds; seed++)
        {
            BattleDriver battle = BattleSetup.prepare(BattlesCommand.modes[mode], seed);
            var screen = new HeadlessBattle(battle);
            screen.play();
            played += screen.rounds;
            BattleSetup.end(battle);
        }
    }
}

/// <summary>A skill on three targets, with its messages, hooks and layout, against the three bare computations of its amounts.</summary>
[Config(typeof(SideBySide))]
public class BattleCast
{
    private ArenaGame _game = null!;
    private BattleDriver _battle = null!;
    private SkillObj _skill = null!;
    private SList<BattleUnit> _targets = null!;
    private SkillDPHRuntimeInfo _info;

    [GlobalSetup]
    public void setUp()
    {
        _game = new ArenaGame();
        _battle = BattleSetup.prepare(EnumBattleModeType.guide, 7);
        _battle.battleUnitsInit(new HeadlessBattle(_battle));
        _targets = BattleDriverHandle.getStillAliveUnitsWithFaction(EnumUnitFaction.monster);
        // Huge health keeps the targets alive through the many casts of one run.
        foreach (BattleUnit target in _targets)
            target.dyUnitData.hp = target.dyUnitData.vit = float.MaxValue;
        // First throws when no skill fits, so setup stops instead of measuring something else.
        _skill = BattleDriverHandle.getStillAliveUnitsWithFaction(EnumUnitFaction.player).toArray().SelectMany(unit => unit.skillSMap)
            .First(skill => skill.config is { skilltarget: 1, specialArr: [], coolround: 0 });
        _info = new SkillDPHRuntimeInfo { skilltarget = 1, skillEffect = EnumSkillEffectType.hit, attributetype = GAttributeType.Atk, attributescale = 1 };
    }

    [GlobalCleanup]
    public void end() => _game.Dispose();

    [Benchmark]
    public void cast()
    {
        _skill.spellSkill();
        // Without this, messages of earlier casts would pile up in the queue.
        _battle.msgQueue.clear();
    }

    [Benchmark(Baseline = true)]
    public float amounts()
    {
        float sum = 0;
        foreach (BattleUnit target in _targets)
            sum += AttributeHandle.getAttributeDPH(_info, _skill.caster.dyUnitData.attrPackage, target.dyUnitData.attrPackage).damageValue;
        return sum;
    }
}
