using Battle;
using Tarlo.Arena;
using Tarlo.Desktop;
using Tarlo.Host;
using Tarlo.Toolkit;
using TarloData;
using TarloEngine;
using TarloGame;
using TarloSystem;

namespace Tarlo.Benchmarks;

/// <summary>
/// Plays for some minutes in the real window, at the game's own pace: all pages of the town, the boards behind them, and one run after
/// the other. Tells what memory is held after each minute, and how long each first opening kept the window's thread.
/// </summary>
internal sealed class LongEvening
{
    private const int _guides = 30, _teamSize = 3, _boardsAtMost = 5, _days = 40;

    /// <summary>Milliseconds between two taps, and for a look at something new.</summary>
    private const int _tapEvery = 150, _look = 1500;

    private static readonly string[] _wishes =
    [
        "BoardAdventureFinish/getBtn", "BoardAdventureExit/getBtn", "BoardBattleVictory/getBtn", "BoardGetReward/getBtn", "UISelectedBlessing/selectBtn",
        "UISelectedBlessing/centerBlessing", "commonGroup/goBtn", "operationGroup/skill3", "operationGroup/skill2", "operationGroup/skill1", "operationGroup/rest",
    ];

    /// <summary>What is tapped on each page of the town; a board that comes of it is put away again.</summary>
    private static readonly (string page, string[] taps)[] _pages =
    [
        ("shopBtn", ["SaleShop/ItemSaleRes"]),
        ("spriteBtn", ["UISprite/spriteInfoNav/upgradeBtn", "UISprite/spriteInfoNav/talentBtn", "UISprite/spriteInfoNav/namePlateBtn"]),
        ("packBtn", ["UIBag/bagResList/ItemCommonRes", "UIBag/stoneBtn", "UIBag/bagStoneList/ItemBagStone"]),
        ("dispatchBtn", ["UIDispatch/explainBtn"]),
        ("adventureBtn", ["UIAdventure/towerPlace", "UIAdventure/areaFire", "UIAdventure/areaIce"]),
    ];

    private static readonly (string name, Action open)[] _boards =
    [
        ("BoardPlayer", () => BoardPlayerLogic.show(null)),
        ("BoardSign", () => BoardSignLogic.show(null)),
        ("BoardEmail", () => BoardEmailLogic.show(null)),
        ("BoardAchievement", () => BoardAchievementLogic.show(null)),
        ("BoardSetting", () => BoardSettingLogic.show(null)),
        ("BoardAdventureTeach", () => BoardAdventureTeachLogic.show(null)),
        ("BoardAdventureSpriteSelect", () => BoardAdventureSpriteSelectLogic.show(null)),
    ];

    private readonly DesktopWindow _window;
    private readonly TimeSpan _length;
    private readonly MemoryTable _memory;
    private readonly OwnTimes _own = new();
    private TimeSpan _start;
    private int _fights;

    private LongEvening(double minutes, string folder)
    {
        _length = TimeSpan.FromMinutes(minutes);
        StartArguments arguments = StartArguments.read(["--data", folder])!;
        _window = new DesktopWindow(window =>
        {
            Machine machine = GameStart.open(window, DeveloperFolders.choose(arguments), arguments);
            IEnumerator<int> steps = play();
            TimeSpan next = TimeSpan.Zero;
            window.afterFrame = () =>
            {
                _own.add();
                _memory!.step(_fights);
                if (_memory.elapsed > _length)
                    machine.quit();
                else if (_memory.elapsed > next && steps.MoveNext())
                    next = _memory.elapsed + TimeSpan.FromMilliseconds(steps.Current);
            };
            return machine;
        });
        _memory = new MemoryTable(() => _window.renderer.textures.size);
    }

    /// <param name="minutes">How long it plays; 15 show whether the memory still grows.</param>
    /// <param name="folder">The player's folder, which the game changes; null plays one of 40 days first.</param>
    public static void run(double minutes, string? folder)
    {
        SystemMemory.returnLargeBlocks();
        folder ??= makeSave();
        var evening = new LongEvening(minutes, folder);
        using (evening._window)
            evening._window.Run();
        Console.WriteLine($"from the window to the town: {evening._start.TotalSeconds:0.0} s");
        evening._memory.write(Console.Out);
        evening._own.write(Console.Out);
    }

    private static string makeSave()
    {
        string folder = Directory.CreateTempSubdirectory("evening").FullName;
        using var game = new ArenaGame(folder);
        DaysCommand.play(game, _days, TextWriter.Null);
        return folder;
    }

    /// <summary>Answers how many milliseconds pass until the next step.</summary>
    private IEnumerator<int> play()
    {
        while (!Hand.reaches("UINavigation/shopBtn"))
            yield return 0;
        _start = _memory.elapsed;
        for (int group = 1; group <= _guides; group++)
            GuideSystemUtils.closeGuideByGuideKey(group);
        EventSettingSwitchChangeData.create(EnumSettingSwitchType.battleSpeedUp, 1).dispatch();
        yield return _look;
        for (int round = 0; ; round++)
        {
            foreach (var (page, places) in _pages)
            {
                tap("UINavigation/" + page);
                yield return _look;
                foreach (string place in places.Where(Hand.reaches))
                {
                    tap(place);
                    yield return _look;
                    closeBoards();
                    yield return _tapEvery;
                }
            }
            foreach (var (name, open) in _boards)
            {
                _own.begin(name);
                open();
                yield return _look;
                closeBoards();
                yield return _tapEvery;
            }
            _own.begin("a run");
            setOut(round);
            yield return _look * 2;
            while (!isHome)
            {
                if (!Hand.sees("SystemTransformScene") && _wishes.FirstOrDefault(Hand.reaches) is { } wish)
                {
                    _fights += wish.StartsWith("BoardBattleVictory", StringComparison.Ordinal) ? 1 : 0;
                    tap(wish);
                }
                yield return _tapEvery;
            }
            yield return _look;
        }
    }

    private void tap(string place)
    {
        _own.begin(place);
        Hand.tap(place);
    }

    private static void closeBoards()
    {
        for (int i = 0; i < _boardsAtMost && GameViews.screens.Keys.Any(name => name.StartsWith("Board", StringComparison.Ordinal) && Hand.sees(name)); i++)
            GameC.fgui.doBack();
    }

    private static bool isHome => !Hand.sees("UIBattleCenter") && Hand.reaches("UINavigation/shopBtn");

    /// <summary>The town opens the fight itself, once there is a run. Another team and another place each time.</summary>
    private static void setOut(int round)
    {
        SList<long> last = GPlayer.data.adventure.curAreaBattleData.adventureSpriteSerialIdList;
        while (!last.isEmpty())
            EventRemoveAdventureSpriteData.create(last[0], EnumBattleModeType.normal).dispatch();
        SpriteData[] species = [.. GPlayer.data.sprite.spriteData.OrderByDescending(sprite => (int)sprite.level).DistinctBy(sprite => sprite.spriteCfgId)];
        for (int i = 0; i < _teamSize; i++)
        {
            long sprite = species[(round * _teamSize + i) % species.Length].serialID;
            EventAddAdventureSpriteData.create(sprite, EnumBattleModeType.normal, default).dispatch();
            EventAdventureSpriteRowData.create(sprite, i + 1).dispatch();
        }
        DYAdventureData.shareData.setEndData(false, false);
        var places = AdventureSystemUtils.getCurAdventurePlaceIdList();
        EventInitAreaBattleData.create(places.ElementAt(round % places.Count())).dispatch();
        new BattleDriver(EnumBattleModeType.normal).modeAdapter!.generatePlayerAdventureSpriteData();
    }
}
