using Tarlo.Arena;
using Battle;

namespace Tarlo.Tests;

public sealed class ModeTests : GameTest
{
    [Theory]
    [InlineData(EnumBattleModeType.normal)]
    [InlineData(EnumBattleModeType.tower)]
    [InlineData(EnumBattleModeType.guide)]
    [InlineData(EnumBattleModeType.pvp)]
    public void BattlesAreDecidedAndRepeatWithTheirSeed(int mode)
    {
        string first = play(mode);
        Assert.Equal(first, play(mode));
        Assert.Empty(_game.errors);
    }

    private static string play(int mode)
    {
        var results = new List<string>();
        for (int i = 0; i < 30; i++)
        {
            BattleDriver battle = BattleSetup.prepare(mode, i);
            var screen = new HeadlessBattle(battle);
            Assert.True(screen.play());
            Assert.True(screen.result is EnumBattleResultState.win or EnumBattleResultState.lose, "undecided after " + screen.rounds + " rounds");
            results.Add(screen.result + ":" + screen.rounds + ":" + screen.turns);
            BattleSetup.end(battle);
        }
        return string.Join(' ', results);
    }
}
