/*
 * Checks how log lines reach the sink that LogCapture collects from and the separate print hook.
 * Both are set on the static Ctrl, so a test that sets the hook puts null back afterwards.
 */
namespace Tarlo.Tests;

public class CtrlTests
{
    [Fact]
    public void LinesReachTheSinkWithLevelAndTag()
    {
        using var log = new LogCapture();
        Ctrl.print("a");
        Ctrl.warnLog("b", null, new object[] { 1, 2.5 });
        Ctrl.errorLog("tag", "text");
        Ctrl.localLog("console only");
        Ctrl.debugLog("off");
        Ctrl.onSystemLog("machine", "stack", 2);
        // Levels 1, 2 and 3 come from print, warnLog and errorLog, and onSystemLog passes its own
        // 2; the localLog and debugLog lines must be missing.
        Assert.Equal([(1, "normal", "a"), (2, "normal", "b,null,1,2.5"), (3, "tag", "tag\ntext"), (2, "machine", "machine\nstack")], log.lines);
    }

    [Fact]
    public void ALongTextIsCutForTheSinkOnly()
    {
        string console = "";
        Ctrl.setPrintFunc(line => console = line);
        using var log = new LogCapture();
        Ctrl.print(new string('x', 5000));
        Ctrl.setPrintFunc(null);
        // The sink gets the first 4096 characters and three dots, the hook all 5000 behind a time
        // stamp.
        Assert.Equal(new string('x', 4096) + "...", log.lines[0].text);
        Assert.EndsWith(new string('x', 5000), console);
        Assert.Matches(@"^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d x", console);
    }

    [Fact]
    public void MisuseIsLoggedWithItsCallStackAndThrownOnlyWhenAskedFor()
    {
        using (var log = new LogCapture { needError = false })
        {
            Ctrl.throwError("bad");
            Assert.Equal("bad\n", log.lines[0].tag);
            Assert.StartsWith("bad\n\nbad\n", log.errors[0]);
            Assert.Contains(nameof(MisuseIsLoggedWithItsCallStackAndThrownOnlyWhenAskedFor), log.errors[0]);
        }
        using (new LogCapture { needError = true })
            Assert.Equal("bad\n", Assert.Throws<InvalidOperationException>(() => Ctrl.throwError("bad")).Message);
    }

    [Fact]
    public void AFailingSinkAndAFailingHookAreReportedOnce()
    {
        int calls = 0;
        using var log = new LogCapture();
        Ctrl.setSendLogFunc((_, _, _) => { calls++; throw new InvalidOperationException("sink"); });
        Ctrl.setPrintFunc(_ => { calls++; throw new InvalidOperationException("hook"); });
        Ctrl.print("a");
        Ctrl.setPrintFunc(null);
        Ctrl.print("b");
        // One call each to sink and hook for the first line; the failed sink isn't tried again for
        // the second.
        Assert.Equal(2, calls);
    }
}
