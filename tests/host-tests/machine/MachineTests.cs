using Tarlo.Host;

namespace Tarlo.Tests;

public class MachineTests
{
    private sealed class Diary : SceneComponent
    {
        public readonly List<string> lines = [];
        public Action? onUpdate;

        protected internal override void start() => lines.Add("start");
        protected internal override void update()
        {
            lines.Add("update");
            onUpdate?.Invoke();
        }
        protected internal override void fixedUpdate() => lines.Add("fixed");
        protected internal override void onPause(bool paused) => lines.Add("pause " + paused);
        protected internal override void onQuit() => lines.Add("quit");
        protected internal override void onDestroy() => lines.Add("destroy");
    }

    private sealed class GoneTerminal : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("Broken pipe");
    }

    [Fact]
    public void a_terminal_that_is_gone_stops_nothing()
    {
        var heard = new List<string>();
        var console = new HostConsole(new GoneTerminal(), new GoneTerminal()) { hook = (text, _, _) => heard.Add(text) };
        console.line("one");
        console.error("two");
        console.error(new InvalidOperationException("three"));
        Assert.Equal(["one", "two", "three"], heard);
    }

    [Fact]
    public void a_frame_runs_start_fixed_steps_and_update()
    {
        using var host = new HeadlessMachine();
        var diary = new SceneObject("a").add<Diary>();
        host.frame(45);
        Assert.Equal(["start", "fixed", "fixed", "update"], diary.lines);
    }

    [Fact]
    public void every_way_out_gives_each_notice_once()
    {
        using var host = new HeadlessMachine();
        var diary = new SceneObject("a").add<Diary>();
        diary.onUpdate = () =>
        {
            host.machine.quit();
            diary.lines.Add("frame goes on");
        };
        host.frame(1);
        host.machine.end();
        host.frame(1);
        Assert.Equal(["start", "update", "frame goes on", "quit", "destroy"], diary.lines);
        Assert.True(host.machine.ended);
    }

    [Fact]
    public void only_minimising_is_a_pause()
    {
        using var host = new HeadlessMachine();
        var diary = new SceneObject("a").add<Diary>();
        host.frame(1);
        host.machine.input.pressKey(KeyCode.A);
        host.machine.setFocused(false);
        host.frame(1);
        Assert.False(host.machine.input.isHeld(KeyCode.A));
        host.machine.setPaused(true);
        host.machine.setPaused(true);
        Assert.Equal(1, diary.lines.Count(line => line.StartsWith("pause")));
    }

    [Fact]
    public void a_component_that_fails_stops_no_other()
    {
        var errors = new StringWriter();
        using var host = new HeadlessMachine(console: new HostConsole(TextWriter.Null, errors));
        new SceneObject("a").add<Diary>().onUpdate = () => throw new InvalidOperationException("broken");
        var second = new SceneObject("b").add<Diary>();
        host.frame(1);
        Assert.Contains("update", second.lines);
        Assert.Contains("broken", errors.ToString());
    }

    [Fact]
    public void objects_are_found_moved_copied_and_destroyed_later()
    {
        using var host = new HeadlessMachine();
        var main = host.machine.scene.loadStartScene();
        Assert.Same(main.find("Logo"), host.machine.scene.find("Logo"));
        var logo = main.find("Logo")!;
        logo.add<Diary>();
        var copy = main.copy();
        Assert.NotSame(logo.get<Diary>(), copy.find("Logo")!.get<Diary>());
        Assert.Throws<ArgumentException>(() => main.setParent(logo));
        logo.destroy(30);
        host.frame(20);
        Assert.False(logo.destroyed);
        host.frame(20);
        Assert.True(logo.destroyed);
        main.keepAcrossScenes();
        host.machine.scene.load("battle");
        Assert.Equal(["Main", "UIContainer"], host.machine.scene.roots.Select(root => root.name));
        Assert.True(copy.destroyed);
    }

    [Fact]
    public void the_device_id_and_preferences_outlive_the_program()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        string id;
        using (var host = new HeadlessMachine(folder))
        {
            id = host.machine.device.value;
            host.machine.preferences.setInt("n", 3);
        }
        using (var host = new HeadlessMachine(folder))
        {
            Assert.Equal(id, host.machine.device.value);
            Assert.Equal(3, host.machine.preferences.getInt("n"));
        }
        Directory.Delete(folder, true);
    }

    [Fact]
    public void the_device_id_outlives_broken_preferences_and_is_taken_over_from_them()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        File.WriteAllText(folder + "/preferences.json", """{"deviceId":"as-before"}""");
        using (var host = new HeadlessMachine(folder))
            Assert.Equal("as-before", host.machine.device.value);
        File.WriteAllText(folder + "/preferences.json", "{ half");
        File.WriteAllText(folder + "/device.id", "older");
        using (var host = new HeadlessMachine(folder))
        {
            Assert.Equal("as-before", host.machine.device.value);
            Assert.True(host.machine.device.take("older"));
            Assert.False(host.machine.device.take("foreign"));
        }
        new KeptFile(folder + "/device.id", _ => true).write("oldest"u8, out _);
        File.WriteAllText(folder + "/device.id", "{ half");
        using (var host = new HeadlessMachine(folder))
            Assert.True(host.machine.device.take("oldest"));
        Directory.Delete(folder, true);
    }

    [Theory]
    [InlineData("https://example.com/a", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("calc.exe", false)]
    [InlineData(null, false)]
    public void only_web_addresses_are_opened(string? address, bool opened)
    {
        using var host = new HeadlessMachine(console: new HostConsole(TextWriter.Null, TextWriter.Null));
        Assert.Equal(opened, host.machine.openUrl(address));
        Assert.Equal(opened ? 1 : 0, host.window.openedUrls.Count);
    }
}
