/*
 * Checks the state helpers by the order of their events: a single-state machine, one with a queue,
 * and a set of states enabled side by side. Handlers write to the shared _log and each test
 * compares the whole of it, so a missing, extra or misplaced entry fails. The constructor gives
 * _machine its logging handler before a test adds more.
 */
namespace Tarlo.Tests;

public sealed class StateTests
{
    private readonly List<string> _log = [];
    private readonly ASingleStateHelper<string> _machine = new("target");

    public StateTests() => _machine.addStateEvent((last, now) => _log.Add(last + ">" + now));

    [Fact]
    public void AStateAskedForWhileOneBeginsFollowsAtOnce()
    {
        _machine.addStateEvent((_, now) =>
        {
            // Asked for from inside the event for 2. The logging handler was added earlier and has
            // already noted "1>2", so "2>3" follows it.
            if (now == 2)
                _machine.alterState(3);
        });
        _machine.alterState(1);
        // Asking for the current state again raises no event.
        _machine.alterState(1);
        _machine.alterState(2);
        Assert.Equal(["-1>1", "1>2", "2>3"], _log);
    }

    [Fact]
    public void ALockedStateStays()
    {
        var locked = new Locked(_log);
        _machine.addStateObject(1, locked);
        _machine.alterState(1);
        // While state 1 holds its lock, this only sets the target; the update that follows still
        // goes to state 1.
        _machine.alterState(2);
        _machine.update(16);
        Assert.Equal((1, 2), (_machine.curState, _machine.targetState));
        locked.releaseLock();
        // Releasing calls onUnLock at once but doesn't move on. The next update makes the change,
        // and state 1 gets no further onUpdate in it.
        Assert.Equal(1, _machine.curState);
        _machine.update(16);
        Assert.Equal(["enter target", "-1>1", "update", "unlocked", "exit", "1>2"], _log);
    }

    [Fact]
    public void AQueueLeavesNoStateOut()
    {
        var machine = new ASingleQueueStateHelper<string>("target");
        machine.addStateEvent((last, now) =>
        {
            _log.Add(last + ">" + now);
            if (now == 3)
                machine.alterState(4);
        });
        // The repeated 1 is told once, and the 4 asked for during 3 comes after it.
        machine.alterStateArr([1, 1, 2, 3]);
        Assert.Equal(["-1>1", "1>2", "2>3", "3>4"], _log);
    }

    [Fact]
    public void ParallelStatesTellOnlyRealChanges()
    {
        var machine = new AParallelStateHelper<string>("target");
        machine.addStateEvent((code, enabled) => _log.Add(code + " " + enabled));
        // Switching off a state that was never on is silent, as is enabling 40 twice.
        machine.disableState(5);
        machine.enableState(40);
        machine.enableState(40);
        machine.enableState(8);
        machine.disableState(40);
        Assert.Equal(["40 True", "8 True", "40 False"], _log);
        // stateMaxSize is 2 although only 8 is still on, so it isn't the number of enabled states.
        // A code never used, such as 1000, reads as off.
        Assert.Equal((2, true, false, false), (machine.stateMaxSize, machine.isEnableState(8), machine.isEnableState(40), machine.isEnableState(1000)));
    }

    private sealed class Locked(List<string> log) : AStateObject<string>
    {
        public override void onEnter()
        {
            log.Add("enter " + targetObject);
            // Held from entering until the test calls releaseLock, which is what blocks the change
            // to state 2.
            retainLock();
        }

        public override void onUnLock() => log.Add("unlocked");
        public override void onUpdate(int delay) => log.Add("update");
        public override void onExit() => log.Add("exit");
    }
}
