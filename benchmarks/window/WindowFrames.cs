using System.Collections;
using Battle;
using Tarlo.Desktop;
using Tarlo.Host;
using Tarlo.Toolkit;
using TarloData;
using TarloGame;
using TarloSystem;

namespace Tarlo.Benchmarks;

/// <summary>
/// The whole game in its real window, as fast as it can: frames a second, what a frame costs, and how long the same picture takes
/// with the graphics library alone.
/// </summary>
internal sealed class WindowFrames
{
    private const int _guides = 30;
    private static readonly TimeSpan _settling = TimeSpan.FromSeconds(3), _measured = TimeSpan.FromSeconds(6);

    private readonly DesktopWindow _window;
    private readonly bool _isNewPlayer;
    /// <summary>Told at the end: the game's own log comes in between.</summary>
    private readonly List<string> _report = [];

    private WindowFrames(string? folder)
    {
        _isNewPlayer = folder == null;
        folder ??= Directory.CreateTempSubdirectory("window").FullName;
        StartArguments arguments = StartArguments.read(["--data", folder, "--development", "--show", "UIScene"])!;
        _window = new DesktopWindow(window =>
        {
            Machine machine = GameStart.open(window, DeveloperFolders.choose(arguments), arguments);
            IEnumerator steps = measure();
            window.afterFrame = () =>
            {
                if (!steps.MoveNext())
                    machine.quit();
            };
            return machine;
        });
    }

    /// <param name="folder">The player's folder, which the game changes; null makes a late game's save.</param>
    public static void run(string? folder)
    {
        var frames = new WindowFrames(folder);
        using (frames._window)
            frames._window.Run();
        frames._report.ForEach(Console.WriteLine);
    }

    /// <summary>Goes on by one step after each frame.</summary>
    private IEnumerator measure()
    {
        while (!Hand.sees("UIScene"))
            yield return null;
        if (_isNewPlayer)
        {
            for (int group = 1; group <= _guides; group++)
                GuideSystemUtils.closeGuideByGuideKey(group);
            LateSave.fill();
        }
        _window.race();
        _report.Add("            frames/s  processor   longest   opening   garbage  in a second   buffers again  SpriteBatch");
        foreach (var (name, mark, open) in _screens)
        {
            FrameCosts opening = new();
            open();
            for (TimeSpan seen = TimeSpan.MaxValue - _settling; opening.elapsed < seen + _settling;)
            {
                yield return null;
                opening.add();
                if (seen > opening.elapsed && Hand.sees(mark))
                    seen = opening.elapsed;
            }
            FrameCosts steady = new();
            while (steady.elapsed < _measured)
            {
                yield return null;
                steady.add();
            }
            string line = $"{name,-12}{steady.perSecond,8:0}{steady.processorTime,8:0.0} ms{steady.longest.TotalMilliseconds,7:0.0} ms{opening.longest.TotalMilliseconds,7:0.0} ms"
                + $"{steady.garbage,8} B{steady.garbageOfSecond / 1000,10:0.0} kB";
            var (again, sprites) = new LibraryAlone(_window).compare();
            _report.Add($"{line}{again,14:0.00} ×{sprites,11:0.00} ×");
        }
    }

    /// <summary>The town opens the fight itself, once there is a run.</summary>
    private static void setOut()
    {
        for (int i = 0; i < 3; i++)
            EventAddAdventureSpriteData.create(GPlayer.data.sprite.spriteSerialIdList[i], EnumBattleModeType.normal, default).dispatch();
        EventInitAreaBattleData.create(AdventureSystemUtils.getCurAdventurePlaceIdList()[0]).dispatch();
        new BattleDriver(EnumBattleModeType.normal).modeAdapter!.generatePlayerAdventureSpriteData();
        while (AdventureSystemUtils.getCurRoomData()!.type != EnumAdventureRoomType.battle)
            EventRefreshRoomData.create(EnumAdventureRoomState.pass, EnumBattleModeType.normal).dispatch();
    }

    private static readonly (string name, string mark, Action open)[] _screens =
    [
        ("town", "UIScene", () => { }),
        ("sprites", "BoardAdventureSpriteSelect", () => BoardAdventureSpriteSelectLogic.show(null)),
        ("fight", "operationGroup/skill1", () =>
        {
            BoardAdventureSpriteSelectLogic.dispose(-1);
            setOut();
        }),
    ];
}
