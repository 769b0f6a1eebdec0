using System.Globalization;
using Tarlo.Host;
using Tarlo.Service.Host;
using TarloGame;

namespace Tarlo.Arena;

/// <summary>
/// The whole game without a window, from its launcher on, with its online service beside it. Both live on one clock that
/// stands still until it is moved, and all chance comes from one seed: the same steps give the same run.
/// </summary>
public sealed class ArenaGame : IDisposable
{
    private const string _clockKey = "arenaClock";
    private const string _timeTag = "服务器时间";
    private const int _startLimit = 60_000, _workerLimit = 10_000;
    private static readonly DateTime _firstDay = new(2026, 1, 5, 2, 0, 0, DateTimeKind.Utc);

    private readonly HeadlessMachine _host;
    private readonly OnlineService _service;

    /// <summary>What went wrong since the last look. A fault in an event handler is only logged.</summary>
    public List<string> errors { get; } = [];

    /// <summary>Gets the warnings.</summary>
    public Action<string>? onWarning;

    /// <param name="dataFolder">The player's folder; null plays with an empty one that goes with the game.</param>
    public ArenaGame(string? dataFolder = null, int seed = 1)
    {
        // Workers that rest less answer sooner, and each frame waits for them.
        TarloSetting.defaultThreadSleepDelay = 1;
        _host = new HeadlessMachine(dataFolder, start: _firstDay, console: new HostConsole(TextWriter.Null, TextWriter.Null), waitsForReplies: true);
        // A folder that was played with before goes on where its time stood.
        if (DateTime.TryParse(_host.machine.preferences.getText(_clockKey), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out DateTime last))
            _host.clock.setDate(last);
        _service = OnlineService.startAsync(new ServiceOptions
        {
            dataFolder = serviceFolder,
            keys = ServiceKeys.read(Path.Combine(_host.machine.folders.package, "setting.json")),
            clock = () => TimeUtils.getTimeMillisByDateTime(_host.clock.utcNow),
            timer = () => _host.clock.milliseconds,
        }).GetAwaiter().GetResult();
        start(seed);
    }

    /// <summary>Where the online service keeps its lists of mails and gift codes.</summary>
    public string serviceFolder => Path.Combine(_host.machine.folders.data, "service");

    private void start(int seed)
    {
        bool isStarted = false;
        GGameMainControl.showLoading = shown =>
        {
            isStarted = true;
            shown(true);
        };
        MathUtils.setSeed(seed);
        new GMainApp { serviceAddress = _service.address }.start(_host.machine.scene.loadStartScene());
        MainC.save.setString(LocalSaveType.PrivacyAccepted, "true");
        Ctrl.setSendLogFunc((level, tag, text) =>
        {
            // Frames are short here, so the time service often answers twice within one second.
            if (level == SLogType.Error && tag != _timeTag)
                errors.Add(text);
            else if (level == SLogType.Warning)
                onWarning?.Invoke(text);
        });
        for (int time = 0; !isStarted; time += HeadlessMachine.FRAME)
            if (time < _startLimit)
                frame(HeadlessMachine.FRAME);
            else
                throw new InvalidOperationException("the game doesn't start:\n" + string.Join('\n', errors));
        // The first frame of the systems sets the rules' clock.
        frame(HeadlessMachine.FRAME);
    }

    /// <summary>A new player in the same game, with the same chance ahead.</summary>
    public void beginAnew(int seed = 1)
    {
        MathUtils.setSeed(seed);
        play(new PlayerData { saveUuid = "arena" });
        GameC.sys.onRegist();
        // The game draws these from the clock, which is the same for all players here: each would hatch the same species.
        uint[] eggs = GPlayer.data.sprite.elementSpriteSeed;
        for (int element = 0; element < eggs.Length; element++)
            eggs[element] = (uint)MathUtils.randomInt();
        GameC.sys.onStartUpdate();
        frame(HeadlessMachine.FRAME);
    }

    /// <summary>Goes on with another save.</summary>
    public void goOn(PlayerData save)
    {
        play(save);
        GameC.sys.onStartUpdate();
    }

    private static void play(PlayerData save)
    {
        GameC.sys.dispose();
        GameC.data.dispose();
        GameC.data.init();
        GameC.sys.init();
        GPlayer.data = save;
        GameC.sys.initSystem(GameC.player);
    }

    /// <summary>Lets time pass, in steps of at most four hours: the rules see each of them.</summary>
    public void pass(TimeSpan time)
    {
        const int step = 4 * 3_600_000;
        for (long left = (long)time.TotalMilliseconds; left > 0; left -= step)
            frame((int)Math.Min(left, step));
        frame(HeadlessMachine.FRAME);
    }

    /// <summary>No time passes while other threads work, or runs would differ.</summary>
    private void frame(int milliseconds)
    {
        _host.frame(milliseconds);
        ThreadControl.waitForWorkers(_workerLimit);
    }

    /// <summary>Answers the errors so far and forgets them.</summary>
    public List<string> takeErrors()
    {
        List<string> taken = [.. errors];
        errors.Clear();
        return taken;
    }

    /// <summary>Lets the game save by itself, shows the save, then waits for the end that only killing the process brings.</summary>
    public void stayOpen(TextWriter output)
    {
        keepClock();
        pass(TimeSpan.FromMilliseconds(CommonSetting.offlineSaveDelay));
        output.WriteLine();
        SaveReport.write(output);
        output.WriteLine();
        output.Flush();
        Thread.Sleep(Timeout.Infinite);
    }

    private void keepClock() => _host.machine.preferences.setText(_clockKey, _host.clock.utcNow.ToString("O", CultureInfo.InvariantCulture));

    /// <summary>Ends the game as closing the window does, which saves.</summary>
    public void Dispose()
    {
        keepClock();
        _host.Dispose();
        _service.DisposeAsync().AsTask().Wait();
    }
}
