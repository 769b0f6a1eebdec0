/*
 * Checks when transitions complete, which values they leave behind, and how labels, hooks, repeats
 * and time scale act. Time moves only through step(), 10 milliseconds a step unless told
 * otherwise, so a play of 100 milliseconds takes ten steps. Completions and hooks count into local
 * variables. Adding 100 instead of 1 marks a completion that must not come.
 */
using Tarlo.Toolkit;

namespace Tarlo.Tests;

public class TransitionTests : ToolkitTest
{
    /// <summary>
    /// Alpha runs from 0 to 1 in 100 milliseconds, with labels halfway and at the very end. The
    /// transition "none" has no tracks and so no length.
    /// </summary>
    private const string fade = "<component id='a' size='10,10'><graph name='g' at='0,0,10,10'/><transition name='t'>"
        + "<track child='g' of='alpha' keys='0:0 100:1'/><label name='mid' at='50'/><label name='end' at='100'/></transition><transition name='none'/></component>";

    [Fact]
    public void CompletesExactlyOnceAndNeverInsideTheCall()
    {
        var c = show<Component>(fade);
        int done = 0;
        c.getTransition("none")!.play(() => done++);
        // Even a transition without length waits for a step, so a caller can finish its own work
        // before the completion runs.
        Assert.Equal(0, done);
        step(3);
        Assert.Equal(1, done);

        // Hidden, off stage, its target gone.
        c.visible = false;
        c.removeFromParent();
        c.removeChild(c.getChild("g")!, true);
        c.getTransition("t")!.play(() => done++);
        step(20);
        Assert.Equal(2, done);
    }

    [Fact]
    public void ItsLayoutSaysHowOftenItPlays()
    {
        Transition endless = show<Component>(fade.Replace("name='t'", "name='t' times='-1'")).getTransition("t")!;
        endless.play();
        step(100);
        Assert.True(endless.isPlaying);
        // The count given to play() overrides the endless one in the layout.
        endless.play(null, 1);
        step(100);
        Assert.False(endless.isPlaying);
    }

    [Fact]
    public void StopDisposeAndANewStartDropTheCompletion()
    {
        var c = show<Component>(fade);
        int done = 0;
        Transition t = c.getTransition("t")!;
        t.play(() => done += 100);
        // The second start replaces the first, whose completion is dropped.
        t.play(() => done++);
        step(5);
        Assert.Equal(0.5, c.getChild("g")!.alpha, 2);
        t.stop();
        // Stopping halfway moves the target on to its last value instead of leaving it at 0.5.
        Assert.Equal(1, c.getChild("g")!.alpha);
        t.play(() => done += 100);
        c.Dispose();
        step(20);
        Assert.Equal(0, done);
    }

    [Fact]
    public void AHookMayStartItsOwnTransitionAgainAtTheLastMoment()
    {
        var c = show<Component>(fade);
        Transition t = c.getTransition("t")!;
        int rounds = 0, done = 0;
        // The hook sits at the end label, so it restarts the transition just before completion.
        // Rounds one and two are restarted and lose their completions. Only the third runs out,
        // which gives 3 rounds and 1 completion.
        t.setHook("end", () =>
        {
            if (++rounds < 3)
                t.play(() => done++);
        });
        t.play();
        step(40);
        Assert.Equal((3, 1), (rounds, done));
        // Labels are written in milliseconds but read in seconds.
        Assert.Equal(0.1f, t.getLabelTime("end"));
    }

    [Fact]
    public void PlaysBackwardsBetweenLabelsAndSeveralTimes()
    {
        var c = show<Component>(fade);
        Transition t = c.getTransition("t")!;
        UIObject g = c.getChild("g")!;
        int done = 0;
        t.playReverse(() => done++);
        step(3);
        // Backwards, 30 of 100 milliseconds lead from 1 down to 0.7.
        Assert.Equal(0.7f, g.alpha, 2);
        step(7);
        Assert.Equal((0f, 1), (g.alpha, done));
        t.play("mid", "end", () => done++);
        // The value at the starting label is set within play(), before any step.
        Assert.Equal(0.5f, g.alpha, 2);
        step(5);
        Assert.Equal(2, done);
        t.play(() => done++, 3);
        // Three rounds take 30 steps, and the completion comes only after the last.
        step(29);
        Assert.Equal(2, done);
        step(1);
        Assert.Equal(3, done);
    }

    [Fact]
    public void AComponentThatMovesItselfStaysWhereItLies()
    {
        var c = show<Component>("<component id='a' size='10,10'><transition name='in'><track of='place' keys='0:-100,0 100:0,0'/></transition>"
            + "<transition name='out'><track of='place' keys='0:0,0 100:-100,0'/></transition></component>");
        c.setXY(300, 20);
        Transition enter = c.getTransition("in")!, leave = c.getTransition("out")!;
        enter.play();
        // The keys are offsets from where the component lies: halfway from -100 to 0 gives 300 -
        // 50 = 250.
        step(5);
        Assert.Equal(250, c.x, 2);
        // A restart on the way must still count from 300. Counting from the current 250 would end
        // there.
        enter.play();
        step(10);
        Assert.Equal((300f, 20f), (c.x, c.y));
        // Leaving ends at 200, yet entering afterwards ends at 300 again, so the resting place
        // outlives a finished transition.
        leave.play();
        step(10);
        enter.play();
        step(10);
        Assert.Equal(300, c.x, 2);
    }

    [Fact]
    public void APassingAnimationLeavesThePagesTheirValuesAndAMistakeLeavesTheCompletion()
    {
        var c = show<Component>("<component id='a' size='10,10'><controller name='s' pages='p,q'/><graph name='g' at='0,0,10,10'/>"
            + "<page of='s:q'><set child='g' at='50,0'/></page><transition name='t'><track child='g' of='place' keys='0:200,0 100:300,0'/></transition></component>");
        UIObject g = c.getChild("g")!;
        Controller s = c.getController("s")!;
        c.getTransition("t")!.play();
        step(5);
        c.getTransition("t")!.stop();
        s.selectedPage = "q";
        s.selectedPage = "p";
        // Page p gives back the x from the layout, not one the animation left behind.
        Assert.Equal(0, g.x);

        int done = 0;
        c.getTransition("t")!.play(() => done++);
        // Every move of g now throws. The transition must still complete, and expectErrors() then
        // clears the report that would fail the test in Dispose.
        g.positionChanged += () => throw new InvalidOperationException("spoilt notice");
        step(12);
        Assert.Equal(1, done);
        expectErrors("spoilt notice");
    }

    [Fact]
    public void AHookAtTheBeginningRunsOnceThoughTimeStandsStill()
    {
        var c = show<Component>(fade.Replace("name='mid' at='50'", "name='mid' at='0'"));
        int hooks = 0;
        Transition t = c.getTransition("t")!;
        t.setHook("mid", () => hooks++);
        t.play(null, 2);
        // Steps of no length keep time at 0, where the label lies, and the hook must not run again
        // on each. The second round brings the second call.
        step(3, 0);
        Assert.Equal(1, hooks);
        step(20);
        Assert.Equal(2, hooks);
    }

    [Fact]
    public void FollowsTheEnginesTimeScaleOnlyWhenTold()
    {
        var c = show<Component>(fade);
        Transition t = c.getTransition("t")!;
        Tarlo.Host.Machine.current.timeScale = 0;
        int done = 0;
        t.play(() => done++);
        // With the engine's time at a standstill the first play completes and the second, which
        // follows that time, does not.
        step(11);
        t.ignoreEngineTimeScale = false;
        t.play(() => done++);
        step(11);
        Assert.Equal(1, done);
    }
}
