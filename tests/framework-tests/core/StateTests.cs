using TarloEngine;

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
            if (now == 2)
                _machine.alterState(3);
        });
        _machine.alterState(1);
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
        _machine.alterState(2);
        _machine.update(16);
        Assert.Equal((1, 2), (_machine.curState, _machine.targetState));
        locked.releaseLock();
        Assert.Equal(1, _machine.curState);
        _machine.update(16);
        Assert.Equal(["enter target", "-1>1", "update", "unlocked", "exit", "1>2"], _log);
    }

    private sealed class Locked(List<string> log) : AStateObject<string>
    {
        public override void onEnter()
        {
            log.Add("enter " + targetObject);
            retainLock();
        }

        protected override void onUnLock() => log.Add("unlocked");
        public override void onUpdate(int delay) => log.Add("update");
        public override void onExit() => log.Add("exit");
    }
}
