namespace TarloGame;

/// <summary>What happens while a state lasts.</summary>
public interface IStateHandle
{
    void doEnter();
    void doUpdate(int delay);
    void doExit();
    void doDispose();
}

/// <summary>Holds a state until something has come to its end. Each lock is given back exactly once.</summary>
public interface IStateLock
{
    void retainLock();
    void releaseLock();
}

/// <summary>A state of the battle screen: what it does in every mode, and after that what the mode's flow adds.</summary>
public abstract class BaseBattleCenterStateObj : AStateObject<UIBattleCenterLogic>, IStateHandle, IStateLock
{
    private BaseBattleModelObj? _modelObj;

    protected BaseBattleCenterStateObj(BaseBattleModelObj? modelObj)
    {
        _modelObj = modelObj;
        modelObj?.bind(() => targetObject!, bindBattleGUI, this);
    }

    public override void onEnter()
    {
        base.onEnter();
        doEnter();
        _modelObj?.doEnter();
    }

    public override void onUpdate(int delay)
    {
        base.onUpdate(delay);
        doUpdate(delay);
        _modelObj?.doUpdate(delay);
    }

    public override void onExit()
    {
        base.onExit();
        doExit();
        _modelObj?.doExit();
    }

    public override void onDispose()
    {
        base.onDispose();
        doDispose();
        _modelObj?.doDispose();
        _modelObj = null;
    }

    public virtual void doEnter() { }
    public virtual void doUpdate(int delay) { }
    public virtual void doExit() { }
    public virtual void doDispose() { }

    /// <summary>Builds the battle's units and lets this state play what they do; false when a side can't fight.</summary>
    public virtual bool bindBattleGUI() => false;
}
