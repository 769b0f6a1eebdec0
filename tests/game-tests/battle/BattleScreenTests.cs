using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>Whole runs on the battle screen, played by a finger.</summary>
public sealed class BattleScreenTests : GameTest
{
    /// <summary>What the finger taps, the first that it sees.</summary>
    private static readonly string[] _wishes =
    [
        "BoardAdventureFinish/getBtn", "BoardAdventureExit/getBtn", "BoardBattleVictory/getBtn", "UISelectedBlessing/selectBtn", "UISelectedBlessing/centerBlessing", "commonGroup/goBtn",
    ];

    private static readonly string[] _orders = ["skill3", "skill2", "skill1", "rest"];

    [Fact]
    public void AFingerPlaysTheFirstRunToItsExit()
    {
        var tapped = new HashSet<string>();
        UIBattleCenterLogic.show(new UIBattleCenterData(), null);
        for (int frame = 0; !Hand.sees("UIScene/UINavigation"); frame++)
        {
            Assert.True(frame < 60_000, "the run hangs; last: " + string.Join(' ', tapped));
            _game.host.frame();
            if (frame % 10 == 0 && choose() is { } wish)
            {
                tapped.Add(wish);
                Hand.tap(wish);
            }
        }
        Assert.Equal("", string.Join("\n", _game.errors.Distinct()));
        Assert.Superset(_wishes.Except(["BoardAdventureExit/getBtn"]).ToHashSet(), tapped);
        _game.host.frame();
        Assert.False(Hand.sees("UIBattleCenter"));
    }

    private static string? choose() => _wishes.FirstOrDefault(Hand.reaches) ?? _orders.Select(name => "operationGroup/" + name).FirstOrDefault(Hand.reaches);
}
