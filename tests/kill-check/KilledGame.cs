/*
 * Runs the game in a process of its own that KilledPlayer kills at any moment. play() starts the
 * game, waits until it asks to show its loading screen, tells what it found stored, then writes a
 * rising number into three places and tells each once it should be on disk. The two sides talk
 * only through lines on standard output.
 */
using Tarlo.Host;
using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>The whole game without a window, until it is killed. It tells what it has found and what is safe by now.</summary>
internal static class KilledGame
{
    // One more than the game takes between two saves.
    private const int _saveFrames = 126;
    private const int _patience = 10_000;
    private const string _setting = "killCheck";

    public static void play(string data, string package, string service)
    {
        using var host = new HeadlessMachine(data, package, DateTime.UtcNow.AddHours(-1), null, new HostConsole(TextWriter.Null, TextWriter.Null), true);
        StageDriver.attach(host.machine);
        bool isRunning = false;
        GGameMainControl.showLoading = shown =>
        {
            isRunning = true;
            shown(true);
        };
        new GMainApp { serviceAddress = service }.start(host.machine.scene.loadStartScene());
        if (!MainC.save.hasString(LocalSaveType.PrivacyAccepted))
            MainC.save.setString(LocalSaveType.PrivacyAccepted, "true");
        // A message on the screen holds the start up. It is told once, not in every frame, and
        // KilledPlayer counts it as a fault.
        for (string asked = ""; !isRunning; Thread.Yield())
        {
            host.frame();
            if (read() is { Length: > 0 } message && message != asked)
                tell("asked", asked = message);
        }
        int.TryParse(MainC.save.getString(_setting), out int setting);
        tell("found", $"{GPlayer.data.user.adData.recordData.totalCount} {setting} {host.machine.preferences.getInt(_setting)} {ResourceInfoControl.getVersion()!.resourceVersion}");
        // Starts above both saved numbers, so a later start can tell an old value from a new one.
        for (int round = Math.Max(GPlayer.data.user.adData.recordData.totalCount, setting) + 1; ; round++)
        {
            GPlayer.data.user.adData.recordData.totalCount = round;
            MainC.save.setString(_setting, round.ToString());
            host.machine.preferences.setInt(_setting, round);
            for (int frame = 0; frame < _saveFrames; frame++)
                host.frame();
            // The frames reach the next save, and the workers may still be writing it. Only after
            // that may the number be called kept.
            ThreadControl.waitForWorkers(_patience);
            tell("kept", round.ToString());
        }
    }

    private static string read() => Hand.sees("SystemMessage/contentLb") ? Hand.read("SystemMessage/contentLb") : Hand.sees("StartPanel/first") ? Hand.read("StartPanel/question") : "";

    private static void tell(string what, string text)
    {
        // One message must stay one line, and the flush gets it out before a kill can swallow it.
        Console.WriteLine(what + " " + text.ReplaceLineEndings(" "));
        Console.Out.Flush();
    }
}
