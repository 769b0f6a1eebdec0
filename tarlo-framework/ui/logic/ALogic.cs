namespace TarloEngine;

/// <summary>Behaviour of a component: its events, its sounds, and whether it is active.</summary>
public abstract class ALogic : ILogic, ISystemEventLogic
{
    public readonly LogicConfig config = new();

    protected IShowData? _showData;
    protected IModel? _model;
    private IntIntMap? _eventKeyDict;

    /// <summary>Shown, and the program isn't paused.</summary>
    public bool isEnable { get; private set; }

    public IShowData? showData => _showData;

    /// <summary>The bound component; null when it is of another kind, such as a button.</summary>
    public BaseModel? model => _model as BaseModel;

    public virtual void bindModel(IModel model)
    {
        if (_model != null)
            Ctrl.warnLog("TODO:暂不支持更换绑定的logic");
        else
            _model = model;
    }

    /// <summary>Written by the generator: the methods marked with <see cref="BindSysEventAttribute"/>.</summary>
    public virtual void onAttributeBindEvent(SMap<int, Action<BaseSystemEvt>> registers) { }

    public virtual void onGetSysRegisters(SMap<int, Action<BaseSystemEvt>> registers) { }

    /// <summary>The parent's data about this component has been applied.</summary>
    public virtual void onParseFromParent() { }

    /// <summary>After the component's own update.</summary>
    public virtual void lateUpdate() { }

    public virtual void onUpdate(int delay) { }

    public virtual void onEnable() { }

    public virtual void onDisable() { }

    public virtual void show()
    {
        onRegistSysEvt();
        onShow();
        if (isEnable || IsDisposed())
            return;
        isEnable = true;
        onEnable();
    }

    public virtual void onShow() { }

    public virtual void onDispose() { }

    public virtual void doDispose()
    {
        onUnRegistSysEvt();
        disable();
        onDispose();
    }

    protected virtual void onRegistSysEvt()
    {
        if (_eventKeyDict != null)
            onUnRegistSysEvt();
        SysEventBinder.bind(GameC.fgui, this, (key, id) => (_eventKeyDict ??= new IntIntMap()).put(id, key));
        SystemControl.applicationPauseFunc += onPause;
    }

    protected void onUnRegistSysEvt()
    {
        _eventKeyDict?.forEach((id, key) => GameC.fgui.removeListener(key, id));
        _eventKeyDict?.clear();
        SystemControl.applicationPauseFunc -= onPause;
    }

    public virtual void onChangeLanguage() { }

    public virtual void playCommonSound(string soundName) => GameC.fgui.playCommonSound(soundName, 1);

    public virtual void playSound(string pkgName, string soundName) => GameC.fgui.playSound(pkgName, soundName, 1);

    public virtual bool IsDisposed() => _model?.IsDisposed() ?? false;

    public virtual void onScreenSizeChange() { }

    private void onPause(bool isPause)
    {
        if (isPause)
            disable();
        else if (!isEnable)
        {
            isEnable = true;
            onEnable();
        }
    }

    private void disable()
    {
        if (!isEnable)
            return;
        isEnable = false;
        onDisable();
    }
}
