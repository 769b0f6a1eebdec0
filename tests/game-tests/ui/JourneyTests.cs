using Tarlo.GameTests.Login;
using Tarlo.Toolkit;
using TarloEngine;
using TarloGame;

namespace Tarlo.GameTests.Ui;

/// <summary>A new player's way, all of it with a finger: story, first run, town, team, second run.</summary>
public sealed class JourneyTests : IDisposable
{
    private static readonly string[] _battleWishes =
    [
        "BoardAdventureFinish/getBtn", "BoardAdventureExit/getBtn", "BoardBattleVictory/getBtn", "UISelectedBlessing/selectBtn", "UISelectedBlessing/leftBlessing", "commonGroup/goBtn",
        "operationGroup/skill3", "operationGroup/skill2", "operationGroup/skill1", "operationGroup/rest",
    ];

    private readonly string _data = Directory.CreateTempSubdirectory("journey").FullName;
    private readonly List<int> _steps = [];
    private RunningGame _game = null!;

    public void Dispose() => Directory.Delete(_data, true);

    [Fact]
    public void FromTheStoryToTheSecondRun()
    {
        using (_game = new RunningGame(_data, showsLoading: true).enter())
        {
            play("UIGuideOpenScene/continueTips");
            Hand.tap("UIGuideOpenScene/bg");
            play("UIScene/UINavigation", _battleWishes);
            _game.host.run(1000);
            Assert.Fail(string.Join(' ', _steps));
            Assert.True(UserSystemUtils.getGold() > 0);
            int energy = UserSystemUtils.getEnergy();

            Hand.tap(firstPlace());
            for (int i = 0; i < 3; i++)
            {
                play("BoardAdventurePlaceDetail/goBtn");
                Hand.tap(Hand.find<ListView>("BoardAdventurePlaceDetail/spriteList").children[i]);
                play("BoardAdventureSpriteSelect/spriteList/ItemSprite");
                Hand.tap("BoardAdventureSpriteSelect/spriteList/ItemSprite");
                _game.host.run(1000);
            }
            Assert.Equal(3, GPlayer.data.adventure.curAreaBattleData.adventureSpriteSerialIdList.size());
            play("UIBattleCenter/backGroundGroup", "BoardAdventurePlaceDetail/goBtn", "BoardMessageBox/confirmBtn");
            Assert.True(UserSystemUtils.getEnergy() < energy);
            _game.host.run(2000);
        }
        // Closed in the middle of the run: it goes on there.
        using (_game = new RunningGame(_data, showsLoading: true).enter())
        {
            play("UIBattleCenter/commonGroup");
            play("UIScene/UINavigation", _battleWishes);
            Assert.Equal(EnumBattleModeType.none, BattleSystemUtils.battleMode);
            Assert.Empty(_game.errors);
        }
    }

    private static UIObject firstPlace() => Hand.find<Component>("UIAdventure").children.First(child => child is ItemAdventurePlace { visible: true });

    /// <summary>Plays until something is seen, tapping the first of the wishes that can be tapped.</summary>
    private void play(string end, params string[] wishes)
    {
        string? wish = null;
        for (int frame = 0; !Hand.sees(end); frame++)
        {
            Assert.True(frame < 60_000, end + " never came; screens: " + string.Join(' ', GameViews.screens.Keys.Where(Hand.sees)) + "; errors: " + string.Join('\n', _game.log.errors.TakeLast(3)));
            _game.host.frame();
            if (frame % 10 != 0 || GuideFinger.follow(_steps))
                continue;
            // Nobody taps what has only just appeared.
            string? before = wish;
            wish = Hand.sees("SystemTransformScene") ? null : wishes.FirstOrDefault(path => Hand.sees(path) && !Hand.find(path).greyed);
            if (wish != null && wish == before)
                Hand.tap(wish);
        }
    }
}
