using System.Diagnostics;
using Tarlo.Host;
using Tarlo.Packer;
using Tarlo.Service.Host;
using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>The whole game without a window, from the launcher on.</summary>
public sealed class RunningGame : IDisposable
{
    /// <summary>What the build has packed.</summary>
    public static readonly string packed = Path.Combine(ContentTree.findRoot(AppContext.BaseDirectory)!, "build", "package");

    private const int _patience = 60_000;

    public readonly HeadlessMachine host;
    public readonly LogCapture log;

    /// <summary>What was to be heard, by the names of the files.</summary>
    public readonly HeardSounds sounds = new();

    /// <summary>The game has come to its first screen.</summary>
    public bool isRunning { get; private set; }

    public RunningGame(string data, string? package = null, string? service = null, bool ownService = false, Action<Facts>? change = null, bool showsLoading = false, ILocalService? localService = null)
    {
        package ??= packed;
        var facts = new Facts();
        change?.Invoke(facts);
        // Behind the service's real clock, which the frames here would overtake.
        host = new HeadlessMachine(data, package, DateTime.UtcNow.AddHours(-1), facts, new HostConsole(TextWriter.Null, TextWriter.Null), service != null, sounds);
        StageDriver.attach(host.machine);
        LocalSetting.config = new LocalSettingData();
        TarloGlobal.timeUrlPath = TarloGlobal.biUrlPath = "";
        GGameMainControl.showLoading = shown =>
        {
            isRunning = true;
            if (showsLoading)
                UILoadLogic.show(shown);
            else
                shown(true);
        };
        new GMainApp
        {
            serviceAddress = service,
            localService = ownService ? new LocalService(data + "/service", null, package + "/setting.json") : localService,
        }.start(host.machine.scene.loadStartScene());
        log = new LogCapture();
    }

    /// <summary>Error lines, without those that the frames' hurried clock and a missing service cause.</summary>
    public IEnumerable<string> errors => log.errors.Where(line => !line.Contains("获取到了比记录时间更早的时间") && !line.Contains("not a web address"));

    /// <summary>Answers the agreement if it is asked for, and waits for the first screen.</summary>
    public RunningGame enter()
    {
        waitFor(() => isRunning || sees("用户协议"));
        if (!isRunning)
            answer();
        waitFor(() => isRunning);
        return this;
    }

    /// <summary>Waits until the panel says something, and answers its text.</summary>
    public string waitForText()
    {
        // Here the clock runs ahead of every server, so that a short wait may look long.
        waitFor(() => message is not ("" or "正在检查更新"));
        return message;
    }

    public string message => Hand.sees("SystemMessage/contentLb") ? Hand.read("SystemMessage/titleLb") + Hand.read("SystemMessage/contentLb")
        : Hand.sees("StartPanel") ? Hand.read("StartPanel/message") : "";

    /// <summary>Taps the first or the second button of what is asked.</summary>
    public static void answer(bool isFirst = true) => Hand.tap(Hand.sees("SystemMessage")
        ? "SystemMessage/" + (isFirst ? "confirmBtn" : "cancelBtn")
        : "StartPanel/" + (isFirst ? "first" : "second"));

    public bool sees(string text) => message.Contains(text);

    /// <summary>Frames, with a little real time between them for requests and files under way.</summary>
    public void waitFor(Func<bool> condition)
    {
        var watch = Stopwatch.StartNew();
        while (!condition())
        {
            Assert.True(watch.ElapsedMilliseconds < _patience, "it never came; panel: \"" + message + "\" errors: " + string.Join('\n', log.errors.TakeLast(5)));
            host.frame();
            Thread.Sleep(1);
        }
    }

    /// <summary>Plays until something is seen, tapping the first of the wishes that can be tapped.</summary>
    public void play(string end, params string[] wishes)
    {
        for (int frame = 0; !Hand.sees(end); frame++)
        {
            Assert.True(frame < 20_000, end + " never came; screens: " + string.Join(' ', GameViews.screens.Keys.Where(Hand.sees)) + "; errors: " + string.Join('\n', log.errors.TakeLast(3)));
            host.frame();
            if (frame % 10 == 0 && wishes.FirstOrDefault(Hand.reaches) is { } wish)
                Hand.tap(wish);
        }
    }

    public void Dispose()
    {
        host.Dispose();
        log.Dispose();
        GameC.app = null!;
        // The next test's game must not ask this one's service.
        TarloGlobal.timeUrlPath = TarloGlobal.biUrlPath = "";
        TarloSetting.isEditor = false;
    }
}
