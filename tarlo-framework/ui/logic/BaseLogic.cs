using Tarlo.Toolkit;

namespace TarloEngine;

/// <summary>
/// A screen, board, tip or window: loads its package, enters, lives and leaves. <see cref="FGUIControl"/> takes it through its states;
/// it may be closed in any of them, also by its own handlers.
/// </summary>
public class BaseLogic : ContainerLogic
{
    private const int _popTime = 250;
    private const int _fadeTime = 125;

    private EnumUIState _curState;
    private readonly int _serialID;
    private int _waitLoadCount;
    private Transition? _enterTrans;
    private Transition? _exitTrans;
    private int _enterTween;
    private int _enterFloatTween;
    private bool _hasPackage;
    private bool _isLoadFailed;

    public string name;

    /// <summary>The variant of the view that is built.</summary>
    public string subModelName;

    public BaseLogic(string name, string subModelName)
    {
        _serialID = GameC.fgui.getNewSerialID();
        this.name = name;
        this.subModelName = subModelName;
    }

    public EnumUIState state => _curState;

    public int serialID => _serialID;

    /// <summary>All packages that it and its children asked for are there.</summary>
    internal bool isReadyToBuild
    {
        get
        {
            bool isReady = !_isLoadFailed;
            _children.forEach((_, child) => isReady &= child.isReadyToBuild);
            return isReady;
        }
    }

    // ---- what a view answers about itself ----

    public virtual string getModelName()
    {
        Ctrl.errorLog("获取类名方法需要重写");
        return "";
    }

    public virtual string getModelUUID()
    {
        Ctrl.errorLog("获取模型数据 在 FGUI id必须实现");
        return "";
    }

    public virtual int getViewType()
    {
        Ctrl.errorLog("获取类型方法需要重写");
        return -1;
    }

    public virtual string getPackageName() => "";

    public virtual IShowData getData() => new();

    public override bool IsDisposed() => base.IsDisposed() || _curState > EnumUIState.idle;

    // ---- opening ----

    public virtual void init(IShowData? data)
    {
        if (_curState != EnumUIState.none)
        {
            Ctrl.errorLog("不需要重复初始化:" + name);
            return;
        }
        _showData = data;
        _curState = EnumUIState.create;
        _children.forEach((_, child) =>
        {
            if (string.IsNullOrEmpty(child.name))
                Ctrl.errorLog("子logic name 不能为空,检查FGUI生成代码");
            else
                child.init(data?.__childDataDict.get(child.name));
        });
        onCreate();
    }

    /// <summary>Loads the packages, the children's first. The callback comes once, also after a failure.</summary>
    public void load(Action over)
    {
        if (_curState == EnumUIState.none)
        {
            Ctrl.errorLog("初始化 logic :" + name);
            return;
        }
        if (_curState > EnumUIState.loaded)
        {
            Ctrl.errorLog("不需要重复加载");
            return;
        }
        _curState = EnumUIState.loading;
        onLoadStart();
        BaseLogic[] children = _children.getValues().Where(child => child != null).ToArray()!;
        if (_curState == EnumUIState.destroy || children.Length == 0)
        {
            doLoad(over);
            return;
        }
        _waitLoadCount = children.Length;
        foreach (BaseLogic child in children)
            child.load(() =>
            {
                if (--_waitLoadCount == 0)
                    doLoad(over);
            });
    }

    private void doLoad(Action over)
    {
        if (_curState == EnumUIState.destroy)
        {
            over();
            return;
        }
        FGUIResLoader.loadLogicPackage(this, isLoaded =>
        {
            _isLoadFailed = !isLoaded;
            _hasPackage = isLoaded;
            // Closed meanwhile: nobody else gives these references back.
            if (_curState == EnumUIState.destroy)
                releasePackage();
            over();
        });
    }

    /// <summary>The component is built: binds it, children first.</summary>
    public void LoadEnd(BaseModel? model)
    {
        if (model == null)
        {
            Ctrl.errorLog("显示错误 model 不能为空");
            return;
        }
        _children.forEach((_, child) => child.LoadEnd(model.getChild(child.name) as BaseModel));
        bindModel(model);
        if (model.parent == null)
        {
            if (_parent?.model is { } owner)
                owner.addChild(model);
            else
                Ctrl.errorLog("[BaseLogic.LoadEnd] 不应该出现这种错误");
        }
        _curState = EnumUIState.loaded;
        onLoadEnd();
    }

    public override void show()
    {
        if (model is not { } component)
        {
            Ctrl.errorLog("显示错误 model 不能为空");
            return;
        }
        if (IsDisposed())
            return;
        _children.forEach((_, child) => child.show());
        component.bindLogic(this);
        base.show();
        if (IsDisposed())
            return;
        // Read only now: onShow may still set them.
        if (!isChild)
        {
            if (!config.isNotFullScreen)
                fillScreen();
            if (config.isCenter)
                component.center();
        }
        if (component.isParseFromParent && !component.isCallParseFromParent)
            onParseFromParent();
        enterStage(null);
    }

    internal void fillScreen()
    {
        if (model is not { parent: { } layer } component)
            return;
        component.setXY(0, 0);
        component.setSize(layer.width, layer.height);
    }

    private void enterStage(Action? over)
    {
        if (_curState > EnumUIState.loaded)
            return;
        _curState = EnumUIState.entering;
        onEnterStart();
        if (_curState != EnumUIState.entering)
            return;
        BaseModel component = model!;
        _enterTrans = component.getTransition("enter");
        if (_enterTrans != null)
            _enterTrans.play(() =>
            {
                _enterTrans = null;
                enterEnd(over);
            });
        else if (getViewType() is EnumViewType.Board or EnumViewType.Tips)
            popIn(component, over);
        else
            enterEnd(over);
    }

    /// <summary>How boards and tips come when their layout has no animation of its own.</summary>
    private void popIn(BaseModel component, Action? over)
    {
        var full = new Tarlo.Host.Vector2(component.scaleX, component.scaleY);
        component.setPivot(0.5f, 0.5f);
        component.setScale(full.x * 0.8f, full.y * 0.8f);
        component.alpha = 0;
        _enterTween = Tween.vector2.create(full * 0.8f, full, _popTime, scale => component.setScale(scale.x, scale.y), () =>
        {
            _enterTween = 0;
            enterEnd(over);
        }, EaseType.OutBack);
        _enterFloatTween = Tween.normal.create(0, 1, _fadeTime, alpha => component.alpha = alpha, null, EaseType.Linear);
    }

    private void enterEnd(Action? over)
    {
        if (_curState != EnumUIState.entering)
            return;
        _curState = EnumUIState.idle;
        onEnterEnd();
        over?.Invoke();
    }

    // ---- closing ----

    /// <summary>Plays the exit and then calls back. From here on no handler in the view runs: a second tap must not act twice.</summary>
    public void hide(Action? over)
    {
        if (_curState > EnumUIState.idle)
            return;
        if (_curState <= EnumUIState.loading)
        {
            hideEnd(over);
            return;
        }
        _children.forEach((_, child) => child.hide(null));
        _curState = EnumUIState.exiting;
        if (model is { } component)
            component.inert = true;
        onExitStart();
        if (_curState != EnumUIState.exiting)
            return;
        _enterTrans?.stop(false);
        _enterTrans = null;
        clearTweens();
        _exitTrans = model?.getTransition("exit");
        if (_exitTrans == null)
            doHide(over);
        else
            _exitTrans.play(() =>
            {
                _exitTrans = null;
                doHide(over);
            });
    }

    private void doHide(Action? over)
    {
        _curState = EnumUIState.exited;
        onExitEnd();
        hideEnd(over);
    }

    private void hideEnd(Action? over)
    {
        if (over != null)
            over();
        else
            dispose();
    }

    public override void doDispose()
    {
        if (_curState == EnumUIState.destroy)
            return;
        _curState = EnumUIState.destroy;
        _children.forEach((_, child) => child.doDispose());
        try
        {
            base.doDispose();
        }
        catch (Exception e)
        {
            // Its component and its package must go all the same.
            Ctrl.errorLog(e);
        }
        (_model as BaseModel)?.Dispose();
        _children.clear();
        leaveParent();
        _enterTrans?.stop(false);
        _exitTrans?.stop(false);
        _enterTrans = _exitTrans = null;
        clearTweens();
        releasePackage();
    }

    private void releasePackage()
    {
        if (!_hasPackage)
            return;
        _hasPackage = false;
        FGUIResLoader.releaseLogicPackage(this);
    }

    private void clearTweens()
    {
        Tween.vector2.kill(_enterTween);
        Tween.normal.kill(_enterFloatTween);
        _enterTween = _enterFloatTween = 0;
    }

    /// <summary>Closes the view, at once or with its exit. A child goes with its parent only.</summary>
    public void dispose(bool isImmediately) => GameC.fgui.removeView(_serialID, isImmediately);

    public void dispose() => dispose(false);

    public override bool onBack()
    {
        if (!config.isBackDispose)
            return true;
        dispose();
        return false;
    }
}
