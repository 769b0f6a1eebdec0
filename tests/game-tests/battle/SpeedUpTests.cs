using Battle;
using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>"加速" speeds up everything that belongs to a battle, also while it runs.</summary>
public sealed class SpeedUpTests : GameTest
{
    public SpeedUpTests()
    {
        OrdinaryRun.begin(EnumAdventureRoomType.battle);
        OrdinaryRun.show();
        _game.play("operationGroup/rest");
    }

    /// <summary>A card's breath, the light of whose turn begins, and what isn't played in a fight.</summary>
    private static readonly string[] _others = ["idle", "focus", "battleEndAnim"];

    private static IEnumerable<Transition> transitionsOf(Component component) =>
        component.transitions.Where(transition => !_others.Contains(transition.name)).Concat(component.children.OfType<Component>().SelectMany(transitionsOf));

    [Fact]
    public void EveryAnimationFollows()
    {
        var screen = Hand.find<Component>("UIBattleCenter");
        Assert.All(transitionsOf(screen), transition => Assert.Equal(1, transition.timeScale));
        Hand.tap("commonGroup/speedBtn");
        _game.host.run(100);
        string[] slow = [.. transitionsOf(screen).Where(transition => transition.timeScale != GConstant.battleSpeedRate).Select(transition => transition.name).Distinct()];
        Assert.Equal([], slow);
        Assert.Equal((int)(600 / GConstant.battleSpeedRate), BattleDriverHandle.getTime(600));
        Hand.tap("commonGroup/speedBtn");
        _game.host.run(100);
        Assert.All(transitionsOf(screen), transition => Assert.Equal(1, transition.timeScale));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void ASkillSoundsAtTheBattlesSpeed(int speedUp, bool isFast)
    {
        GPlayer.data.user.settingData.battleSpeedUp = speedUp;
        _game.sounds.take();
        Hand.tap(new[] { "operationGroup/skill1", "operationGroup/skill2", "operationGroup/skill3" }.First(Hand.reaches));
        _game.host.run(2000);
        string[] skills = [.. _game.sounds.take().Where(name => name.StartsWith("skill_"))];
        Assert.NotEmpty(skills);
        Assert.All(skills, name => Assert.Equal(isFast, name.EndsWith("_fast")));
    }

    /// <summary>A board without an animation of its own pops up in a quarter of a second.</summary>
    [Fact]
    public void BoardsKeepTheirPace()
    {
        GPlayer.data.user.settingData.battleSpeedUp = 1;
        BoardBattleBagLogic.show(null);
        _game.waitFor(() => Hand.sees("BoardBattleBag"));
        int frames = 0;
        for (; Hand.find("BoardBattleBag").scaleX != 1; frames++)
            _game.host.frame();
        Assert.InRange(frames, 13, 17);
    }
}
