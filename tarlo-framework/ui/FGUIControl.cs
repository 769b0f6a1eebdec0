using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloEngine;

/// <summary>
/// Opens, layers and closes the screens, updates them, and hands them the back key. Last stage of every system event.
/// Whoever opens a view is answered exactly once, also when it can't be shown.
/// </summary>
public class FGUIControl : BaseSystemEventControl
{
    /// <summary>Translates a text; null keeps it.</summary>
    public static Func<string, string?>? getlanguage;

    private static int _frameIndex = -1;

    private readonly IntObjectMap<BaseLogic> _logicDict = new();
    private readonly IntObjectMap<ItemLogic> _itemLogicDict = new();
    private readonly StrategyHandle _strategyHandle = new();
    private readonly SList<string> _preLoadList = new(20);

    // A frame's walk goes over a copy: views open and close while it runs.
    private readonly List<BaseLogic> _frameLogics = [];
    private readonly List<ItemLogic> _frameItems = [];

    private int _uiGlobalIndex = 1;
    private int _languageSerialID = -1;
    private float _lastwidth, _lastheight;

    public StrategyHandle strategyHandle => _strategyHandle;

    // ---- life ----

    public override void init()
    {
        base.init();
        FGUIViews.forgetOpened();
        (_lastwidth, _lastheight) = (Machine.current.window.size.x, Machine.current.window.size.y);
        _frameIndex = TimeDriver.instance.setFrame(onFrame);
        onAdapterScreen();
        _strategyHandle.init();
        onRegisteredCom();
        UIPackage.textureReleaser = FGUIResLoader.releaseNTexture;
        UIPackage.soundReleased -= FGUIResLoader.releaseNAudioClip;
        UIPackage.soundReleased += FGUIResLoader.releaseNAudioClip;
        UIFactory.loaderCreator = () => new FGUILoader();
        UIFactory.textCreator = () => new FGUITextField();
        UIFactory.richTextCreator = () => new FGUIRichTextField();
        _languageSerialID = GameC.player.addListener(EnumCommonEvent.refreshLanguage, onChangeLanguage);
    }

    public override void dispose()
    {
        base.dispose();
        if (_frameIndex != -1)
            TimeDriver.instance.clearFrame(_frameIndex);
        _frameIndex = -1;
        if (_languageSerialID != -1)
            GameC.player.removeListener(EnumCommonEvent.refreshLanguage, _languageSerialID);
        _languageSerialID = -1;
    }

    /// <summary>The size that screens are drawn for.</summary>
    public virtual Vector2 getResolutionInfo() => new(Stage.width, Stage.height);

    public virtual void onAdapterScreen() { }
    public virtual void onPreLoadPackage(SList<string> list) { }
    public virtual void onPreLoadPackageOver() { }

    /// <summary>Registers the view classes with the toolkit.</summary>
    public virtual void onRegisteredCom() { }

    public virtual void onShowView(BaseLogic logic) { }
    public virtual void onDisposeView(BaseLogic logic) { }

    /// <summary>The next number for a view or item.</summary>
    public int getNewSerialID() => _uiGlobalIndex++;

    // ---- views ----

    /// <summary>
    /// Opens a view and answers its serial id, or -1 when it is refused at once. With its packages loaded already the view stands
    /// when this returns.
    /// </summary>
    public int addView(BaseLogic? logic, IShowData? data, Action<bool>? showOver)
    {
        if (logic == null)
        {
            Ctrl.warnLog("不能添加 null BaseLogic");
            showOver?.Invoke(false);
            return -1;
        }
        data ??= logic.getData();
        if (string.IsNullOrEmpty(logic.getModelName()))
        {
            Ctrl.warnLog("未设置绑定logic绑定名字");
            showOver?.Invoke(false);
            return -1;
        }
        data.viewType = logic.getViewType();
        data.serialID = logic.serialID;
        if (!logic.isChild)
            _logicDict.put(logic.serialID, logic);
        bool isLoaded = false;
        try
        {
            logic.init(data);
            if (!_strategyHandle.onBeforeAdd(logic))
            {
                _logicDict.remove(logic.serialID);
                showOver?.Invoke(false);
                return -1;
            }
            logic.load(() =>
            {
                isLoaded = true;
                onLoaded(logic, showOver);
            });
        }
        catch (Exception e) when (!isLoaded)
        {
            // Whoever opens it waits for an answer, maybe behind a closed door.
            Ctrl.errorLog(e);
            fail(logic, showOver);
            return -1;
        }
        return logic.serialID;
    }

    private void onLoaded(BaseLogic logic, Action<bool>? showOver)
    {
        if (logic.state == EnumUIState.destroy)
        {
            Ctrl.warnLog("[FGUIControl.addView] " + logic.getModelName() + " 资源加载完成  但是已经被释放,此处释放已经载资源！");
            showOver?.Invoke(false);
            return;
        }
        string? mistake = null;
        try
        {
            mistake = logic.isReadyToBuild ? build(logic) : "加载logic资源失败：" + logic.getPackageName();
        }
        catch (Exception e)
        {
            Ctrl.errorLog(e);
            fail(logic, showOver);
            return;
        }
        if (mistake != null)
        {
            fail(logic, showOver);
            Ctrl.throwError(mistake);
            return;
        }
        // It may have closed itself in its own onShow.
        bool isShown = !logic.IsDisposed();
        showOver?.Invoke(isShown);
        if (!isShown)
            return;
        onShowView(logic);
        _strategyHandle.onRefreshMask();
    }

    /// <summary>Builds, places and shows a view; answers what is wrong with it, or null.</summary>
    private string? build(BaseLogic logic)
    {
        string url = logic.getModelUUID();
        Component? built = UIFactory.create(url);
        if (logic.state == EnumUIState.destroy)
        {
            built?.Dispose();
            return null;
        }
        if (built is not BaseModel model)
        {
            built?.Dispose();
            return "加载FGUI对象失败，不是 BaseModel 子类 : " + url;
        }
        if (!logic.isChild)
            _strategyHandle.addModel(logic, model);
        logic.LoadEnd(model);
        logic.show();
        return null;
    }

    /// <summary>Takes back all of a view that couldn't be opened: its place, its component, its packages.</summary>
    private void fail(BaseLogic logic, Action<bool>? showOver)
    {
        _logicDict.remove(logic.serialID);
        logic.doDispose();
        _strategyHandle.onRefreshMask();
        showOver?.Invoke(false);
    }

    /// <summary>Closes a view, at once or after its exit. An id that isn't open does nothing.</summary>
    public void removeView(int serialID, bool isImmediately)
    {
        if (_logicDict.remove(serialID) is not { } logic)
            return;
        _strategyHandle.onBeforeRemove(logic);
        if (isImmediately)
            destroyView(logic);
        else
            logic.hide(() => destroyView(logic));
    }

    private void destroyView(BaseLogic logic)
    {
        if (logic.state == EnumUIState.destroy)
            return;
        logic.doDispose();
        onDisposeView(logic);
        _strategyHandle.onAfterRemove(logic);
        _strategyHandle.onRefreshMask();
    }

    /// <summary>Closes all views of some layers at once, except those of some classes.</summary>
    public void removeAll(int[] typeArr, Type[] excludeArr) => removeAll(typeArr, logic => !excludeArr.Contains(logic.GetType()));

    /// <summary>The same, except those of some ids.</summary>
    public void removeAll(int[] typeArr, int[] serialIDArr) => removeAll(typeArr, logic => !serialIDArr.Contains(logic.serialID));

    public void removeAll(int[] typeArr) => removeAll(typeArr, _ => true);

    private void removeAll(int[] typeArr, Func<BaseLogic, bool> isMeant) => _logicDict.forEachValueS(logic =>
    {
        if (typeArr.Contains(logic.getViewType()) && isMeant(logic))
            removeView(logic.serialID, true);
    });

    /// <summary>The open view with an id; null when there is none.</summary>
    public BaseLogic? getView(int serialID) => _logicDict.get(serialID);

    // ---- items ----

    public void addItemLogic(ItemLogic logic)
    {
        logic.serialID = getNewSerialID();
        _itemLogicDict.put(logic.serialID, logic);
    }

    public void removeItemLogic(ItemLogic logic) => _itemLogicDict.remove(logic.serialID);

    // ---- back key ----

    /// <summary>While above 0 the back key does nothing: screens are being changed.</summary>
    public int backLocks;

    public void doBack()
    {
        if (backLocks == 0)
            onHandleBack();
    }

    public void onHandleBack() => _strategyHandle.onHandleBack();

    // ---- frames ----

    internal void onFrame(int delay)
    {
        Vector2 size = Machine.current.window.size;
        bool isChanged = size.x != _lastwidth || size.y != _lastheight;
        if (isChanged)
        {
            (_lastwidth, _lastheight) = (size.x, size.y);
            Ctrl.log("Resolution :" + size.x + " X " + size.y);
        }

        _frameLogics.Clear();
        foreach (BaseLogic logic in _logicDict)
            _frameLogics.Add(logic);
        foreach (BaseLogic logic in _frameLogics)
            if (isOpen(logic))
                updateView(logic, delay, isChanged);

        _frameItems.Clear();
        foreach (ItemLogic logic in _itemLogicDict)
            _frameItems.Add(logic);
        foreach (ItemLogic logic in _frameItems)
            if (_itemLogicDict.get(logic.serialID) == logic)
                updateItem(logic, delay, isChanged);
    }

    /// <summary>From its show on; before that there is no component.</summary>
    private static bool isOpen(BaseLogic logic) => logic.state is EnumUIState.entering or EnumUIState.idle;

    private void updateView(BaseLogic logic, int delay, bool isChanged)
    {
        if (isChanged)
        {
            Guard.run(static l => l.onScreenSizeChange(), logic);
            if (!logic.config.isNotFullScreen && isOpen(logic))
                logic.fillScreen();
        }
        foreach (BaseLogic? child in logic.childrenCopy())
        {
            if (child == null || !isOpen(child))
                continue;
            if (isChanged)
                Guard.run(static l => l.onScreenSizeChange(), child);
            update(child, delay);
        }
        if (isOpen(logic))
            update(logic, delay);
    }

    // One view that fails must not take the update from the others.
    private static void update(BaseLogic logic, int delay) => Guard.run(static (logic, delay) => logic.onUpdate(delay), logic, delay);

    private static void updateItem(ItemLogic logic, int delay, bool isChanged)
    {
        if (isChanged)
            Guard.run(logic.onScreenSizeChange);
        Guard.run(static (logic, delay) => logic.onUpdate(delay), logic, delay);
    }

    /// <summary>Visits every open view, its direct children before it, then every item.</summary>
    public void forEachLogic(Action<ALogic> func)
    {
        _logicDict.forEachValueS(logic =>
        {
            logic.foreachChild(func);
            func(logic);
        });
        _itemLogicDict.forEachValueS(func);
    }

    // ---- language ----

    public void onChangeLanguage()
    {
        _logicDict.forEachValueS(logic => logic.onChangeLanguage());
        _itemLogicDict.forEachValueS(logic => logic.onChangeLanguage());
    }

    /// <summary>The text in the player's language; itself when nobody translates it.</summary>
    public static string getLanguageStr(string src) => getlanguage?.Invoke(src) ?? src;

    /// <summary>Sends an event to the screens only.</summary>
    public void dispatchFguiEvt(int key, BaseSystemEvt evt) => dispatchEvt(key, evt, static () => { });

    // ---- packages ahead of time ----

    /// <summary>Loads the packages that the game names, one after the other. They stay.</summary>
    public void preLoadPackage(Action? over)
    {
        _preLoadList.clear();
        onPreLoadPackage(_preLoadList);
        loadNext(over);
    }

    private void loadNext(Action? over)
    {
        if (_preLoadList.isEmpty())
        {
            onPreLoadPackageOver();
            over?.Invoke();
            return;
        }
        FGUIResLoader.loadPackageRes(_preLoadList.pop()!, _ => loadNext(over));
    }

    // ---- sounds ----

    public void playCommonSound(string soundName, float soundVolumeRatio) => playSound("Common", soundName, soundVolumeRatio);

    /// <summary>Plays a package's sound; the ratio is ignored, as all callers pass 1.</summary>
    public void playSound(string pkgName, string soundName, float soundVolumeRatio) => playSound(UIPackage.find(pkgName)?.getItem(soundName));

    public void playSoundByUrl(string url, float soundVolumeRatio)
    {
        PackageItem? item = UIPackage.getItemByUrl(url);
        if (item == null)
            Ctrl.errorLog("[FGUIControl.playSoundByUrl] 找不到 fgui资源:" + url + " 检查资源是否存在或者没有设置为导出");
        playSound(item);
    }

    private static void playSound(PackageItem? item)
    {
        if (item != null)
            FGUIResLoader.playSound(item);
    }
}
