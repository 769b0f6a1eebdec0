/*
 * Checks the command interpreter and the panel's text buffer without a running framework or input.
 * The constructor links the two: the panel's send reaches the commands through GameC.clientGm, and
 * their output comes back through printFunc into printed. That link has to exist before a line is
 * sent. Errors are expected here, so the log capture is told not to need a clean log.
 */
namespace Tarlo.Tests;

public sealed class ConsoleTests : IDisposable
{
    private readonly LogCapture _log = new() { needError = false };
    private readonly ClientGMControl _gm = new();
    private readonly GMCommandUI _panel = new();

    public ConsoleTests()
    {
        GameC.clientGm = _gm;
        _gm.printFunc = _panel.onPrint;
        _gm.init();
    }

    public void Dispose() => _log.Dispose();

    [Fact]
    public void CommandsGetTheirArgumentsAndTellHowTheyEnded()
    {
        string got = "";
        // One command under two words, a and b; help lists them together on one line.
        _gm.registOne((numbers, texts) => got = string.Join(',', numbers) + " " + string.Join(',', texts), "x", "a", "b");
        _gm.registOne(_ => throw new InvalidOperationException("on purpose"), "fails", "c");
        _panel.send("a 5 abc");
        // The handler gets the same arguments twice, as numbers and as texts. "abc" isn't a
        // number, so it counts as 0 there and keeps its place.
        Assert.Equal("5,0 5,abc", got);
        // The handler's exception doesn't leave send; it becomes a red line, and the next commands
        // still run.
        _panel.send("c");
        _panel.send("foo 1 2");
        _panel.send("help");
        // Each printed line ends with a line break, hence the empty last line. The output of help
        // stands before its own success line.
        Assert.Equal("""
            a 5 abc 执行成功
            <color=red>c 执行失败</color>
            <color=red>未知命令</color>
            <color=orange>a</color> / <color=orange>b</color> : x
            <color=orange>c</color> : fails
            help 执行成功

            """, _panel.printed);
    }

    [Fact]
    public void AWordBelongsToItsFirstCommand()
    {
        int called = 0;
        _gm.registOne(_ => called = 1, "first", "a");
        // The second registration of a word is logged as an error and doesn't replace the first.
        _gm.registOne(_ => called = 2, "second", "a");
        _gm.execute("a");
        Assert.Equal(1, called);
        Assert.Contains(_log.errors, line => line.Contains("重复的gm指令:a"));
    }

    [Fact]
    public void TheOldestLinesMakeRoom()
    {
        for (int i = 0; i < 20; i++)
            _panel.onPrint(new string((char)('a' + i), 1000));
        // Each line takes 1000 letters and a line break. Of 20 lines the last 14 stay, whole, so
        // the text starts with the seventh letter, g.
        Assert.Equal(14 * 1001, _panel.printed.Length);
        Assert.StartsWith("g", _panel.printed);
    }

    [Fact]
    public void TheHistoryKeepsTenDifferentLines()
    {
        // The repeated 10 is stored once, 11 pushes out line1, and 5 moves to the end. That leaves
        // 2, 3, 4, 6, 7, 8, 9, 10, 11, 5.
        foreach (int i in new[] { 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 10, 11, 5 })
            _panel.send("line" + i);
        Assert.Equal(["line5", "line11", "line10", "line9"], Enumerable.Range(0, 4).Select(_ => _panel.walkHistory(-1)!));
        // Walking past the oldest line stops at it, and one step forward then leads to line3 at
        // once.
        for (int i = 0; i < 20; i++)
            _panel.walkHistory(-1);
        Assert.Equal("line2", _panel.walkHistory(0));
        Assert.Equal("line3", _panel.walkHistory(1));
    }
}
