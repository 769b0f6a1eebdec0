namespace TarloGame;

/// <summary>What a mode does in one of the screen's states.</summary>
public abstract class BaseBattleModelObj : IStateHandle, IStateLock
{
    private Func<UIBattleCenterLogic> _bindTargetFunc = null!;
    private Func<bool>? _bindBattleGuiFunc;
    private IStateLock? _stateLock;

    internal void bind(Func<UIBattleCenterLogic> target, Func<bool> bindBattleGui, IStateLock stateLock) =>
        (_bindTargetFunc, _bindBattleGuiFunc, _stateLock) = (target, bindBattleGui, stateLock);

    /// <summary>The screen.</summary>
    protected UIBattleCenterLogic targetObject => _bindTargetFunc();

    /// <summary>Gets a battle ready; false when one of its sides can't fight.</summary>
    protected bool runBattleGuiCB() => _bindBattleGuiFunc?.Invoke() == true;

    public void retainLock() => _stateLock?.retainLock();
    public void releaseLock() => _stateLock?.releaseLock();

    public virtual void doEnter() { }
    public virtual void doUpdate(int delay) { }
    public virtual void doExit() { }
    public virtual void doDispose() { }
}
