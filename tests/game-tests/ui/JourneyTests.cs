using Tarlo.Host;
using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>A new player's way, all of it with a finger: story, first run, town, egg, team, second run, as the tutorial leads.</summary>
public sealed class JourneyTests : IDisposable
{
    private static readonly string[] _battleWishes =
    [
        "BoardAdventureFinish/getBtn", "BoardAdventureExit/getBtn", "BoardBattleVictory/getBtn", "UISelectedBlessing/selectBtn", "UISelectedBlessing/centerBlessing", "commonGroup/goBtn",
        "operationGroup/skill3", "operationGroup/skill2", "operationGroup/skill1", "operationGroup/rest",
    ];

    private static readonly int[] _tutorial =
    [
        101, 102, 201, 202, 203, 204, 205, 301, 302, 303, 401, 402, 403, 404, 405, 407, 2101,
        501, 502, 503, 504, 601, 602, 603, 604, 605, 606, 701, 702,
        801, 802, 803, 901, 902, 903, 904, 905, 906, 1001, 1002, 1003, 1004, 1005,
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
            // With other luck the first fight may end before anybody is hurt, and its step on healing never comes.
            MathUtils.setSeed(1);
            play("UIGuideOpenScene/continueTips");
            Hand.tap("UIGuideOpenScene/bg");
            play("UIScene/UINavigation", _battleWishes);
            Assert.True(UserSystemUtils.getGold() > 0);
            int energy = UserSystemUtils.getEnergy();
            // The first egg, who hatches and grows, and out with them.
            string[] wishes = ["BoardResSpriteEggOpen/okBtn", "BoardAdventureSpriteSelect/spriteList/ItemSprite", "BoardMessageBox/confirmBtn"];
            play(() => _steps.Contains(1004) && GPlayer.data.adventure.curAreaBattleData.adventureSpriteSerialIdList.size() == 2 && !Hand.sees("BoardAdventureSpriteSelect"), "a team of two", wishes);
            // The third place is the player's own to fill; only then the tutorial sends the team off.
            Hand.tap(Hand.find<ListView>("BoardAdventurePlaceDetail/spriteList").getChildAt(2)!);
            play("UIBattleCenter/backGroundGroup", wishes);
            Assert.Equal(_tutorial, _steps);
            Assert.True(UserSystemUtils.getEnergy() < energy);
            _game.host.run(2000);
            Assert.Empty(_game.errors);
        }
        // Closed in the middle of the run: it goes on there.
        using (_game = new RunningGame(_data, showsLoading: true).enter())
        {
            play("UIBattleCenter/commonGroup");
            _game.host.run(1000);
            Assert.EndsWith(GAdventureAreaConfig.getG(GAdventurePlaceConfig.getG(GPlayer.data.adventure.curAreaBattleData.placeID)!.area)!.musicUrl, music);
            play("UIScene/UINavigation", _battleWishes);
            _game.host.run(500);
            Assert.EndsWith(GConstant.mainMusic, music);
            Assert.Equal(EnumBattleModeType.none, BattleSystemUtils.battleMode);
            Assert.Empty(_game.errors);
        }
    }

    private static string music => TarloSetup.getRoot().find("musicObj")!.get<AudioSource>()!.clip!.name;

    /// <summary>Plays until something is seen, tapping the first of the wishes that can be tapped.</summary>
    private void play(string end, params string[] wishes) => play(() => Hand.sees(end), end, wishes);

    private void play(Func<bool> isOver, string end, string[] wishes)
    {
        string? wish = null;
        for (int frame = 0; !isOver(); frame++)
        {
            Assert.True(frame < 60_000, end + " never came; screens: " + string.Join(' ', GameViews.screens.Keys.Where(Hand.sees)) + "; steps: " + string.Join(' ', _steps) + "; now " + GuideSystemUtils.currGuideID + " " + wish + "; errors: " + string.Join('\n', _game.log.errors.TakeLast(3)));
            _game.host.frame();
            if (frame % 10 != 0)
                continue;
            if (GuideFinger.follow(_steps))
            {
                wish = null;
                continue;
            }
            // Nobody taps what has only just appeared.
            string? before = wish;
            wish = Hand.sees("SystemTransformScene") ? null : wishes.FirstOrDefault(Hand.reaches);
            if (wish != null && wish == before)
                Hand.tap(wish);
        }
    }
}
