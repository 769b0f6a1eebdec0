/*
 * Measures three kinds of play by repeating them many times and writes the results as a line and
 * two Markdown tables. A Tally is made for each cell and fed in two ways: it hears of each battle
 * through a callback, and gets the outcome of each run at its end. Places and tower floors are
 * played by teams of each rarity, one column for each. The state of the game is static, so each
 * run is set up just before it is played and runs cannot overlap.
 */
using Battle;

namespace Tarlo.Arena;

/// <summary>Win rates, rounds and life left: the tutorial, places of each size at rising levels, and the tower.</summary>
internal static class BattleBalance
{
    private const int _runs = 100, _tutorials = 200;

    private static readonly int[] _levels = [1, 5, 10, 20, 30, 40];
    private static readonly int[] _rares = [GRareType.D, GRareType.C, GRareType.B, GRareType.A, GRareType.S];
    /// <summary>
    /// Sizes start at 1, so the empty entry lets a size be used as the index.
    /// </summary>
    private static readonly string[] _sizes = ["", "small", "medium", "large"];

    public static void write(ArenaGame game, TextWriter output)
    {
        writeTutorial(game, output);
        output.WriteLine();
        output.WriteLine("| Place, level | " + string.Join(" | ", _rares.Select(nameOf)) + " |");
        output.WriteLine("|---|" + string.Concat(_rares.Select(_ => "---|")));
        for (int size = 1; size <= 3; size++)
            foreach (int level in _levels)
                writeRow(output, $"{_sizes[size]}, {level}", rare => playPlace(size, level, rare));
        output.WriteLine();
        output.WriteLine("| Tower floor | " + string.Join(" | ", _rares.Select(nameOf)) + " |");
        output.WriteLine("|---|" + string.Concat(_rares.Select(_ => "---|")));
        for (int floor = 1; floor <= GConstant.maxTowerFloor; floor++)
            writeRow(output, $"{floor}", rare => playFloor(floor, rare));
    }

    private static void writeRow(TextWriter output, string name, Func<int, string> play) =>
        output.WriteLine($"| {name} | {string.Join(" | ", _rares.Select(play))} |");

    private static string nameOf(int rare) => GRareTypeConfig.getG(rare)!.name;

    private static void writeTutorial(ArenaGame game, TextWriter output)
    {
        var tally = new Tally();
        int fallen = 0;
        for (int i = 0; i < _tutorials; i++)
        {
            game.beginAnew(i);
            var run = new TutorialRun(tally.addBattle);
            tally.addRun(run.play(), run.lifeLeft);
            fallen += run.fallen;
        }
        // Starts afresh once more, so that the tables below do not begin from what the last
        // tutorial left in the save.
        game.beginAnew();
        output.WriteLine($"Tutorial, with what its steps leave open chosen by chance: {tally.winRate:0} % won, {tally.lifeLeft:0} % life left, {tally.rounds:0.0} rounds a battle, {fallen} sprites fell in {_tutorials} runs.");
    }

    private static string playPlace(int size, int level, int rare)
    {
        var tally = new Tally();
        for (int i = 0; i < _runs; i++)
        {
            BattleSetup.makeRun(level, size, rare);
            // C# evaluates arguments from left to right, so the life left is read after the fight
            // is over; swapping them would read it before.
            tally.addRun(fight(tally.addBattle), Player.lifeLeft());
        }
        // Won, life left and rounds a battle, in that order.
        return $"{tally.winRate:0} %, {tally.lifeLeft:0} %, {tally.rounds:0.0}";
    }

    /// <summary>Fights the run that is set up, to its end; true if it was won.</summary>
    /// <param name="onFought">Hears of each battle.</param>
    internal static bool fight(Action<HeadlessBattle>? onFought)
    {
        var battle = new BattleDriver(EnumBattleModeType.normal);
        battle.bindHandle();
        battle.modeAdapter!.generatePlayerAdventureSpriteData();
        // The condition does the work: each call plays a room, until one returns false.
        while (Player.passRoom(battle, onFought)) { }
        // Taken before the battle is ended, so that the result does not depend on what the current
        // run holds afterwards.
        SList<AdventureRoomData> rooms = GPlayer.data.adventure.curAreaBattleData.adventureRoomList;
        BattleSetup.end(battle);
        // Rooms are passed in order, so the last one being passed means that the run was won.
        return rooms[rooms.size() - 1].state == EnumAdventureRoomState.pass;
    }

    private static string playFloor(int floor, int rare)
    {
        var tally = new Tally();
        GTowerConfig row = GTowerConfig.getG(floor)!;
        for (int i = 0; i < _runs; i++)
        {
            // towerLayer is the floor to be played next, one above the highest passed, so it is
            // set before the team fights.
            GPlayer.data.adventure.towerLayer = floor;
            // Three sprites for each room: a floor with 2 rooms gets a team of 6.
            tally.addRun(TowerFloor.play(BattleSetup.makeSprites(row.spriteLevel, row.roomNum * 3, rare), tally.addBattle));
        }
        return $"{tally.winRate:0} %, {tally.rounds:0.0}";
    }
}
