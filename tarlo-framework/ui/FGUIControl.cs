using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloEngine;

/// <summary>
/// Opens, layers and closes the screens, updates them, and hands them the back key. Last stage of every system event.
/// Whoever opens a view is answered exactly once, also when it can't be shown.
/// </summary>
public partial class FGUIControl : BaseSystemEventControl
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

    /// <summary>Sends an event to the screens only.</summary>
    public void dispatchFguiEvt(int key, BaseSystemEvt evt) => dispatchEvt(key, evt, static () => { });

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

    // ---- language ----

    public void onChangeLanguage()
    {
        _logicDict.forEachValueS(logic => logic.onChangeLanguage());
        _itemLogicDict.forEachValueS(logic => logic.onChangeLanguage());
    }

    /// <summary>The text in the player's language; itself when nobody translates it.</summary>
    public static string getLanguageStr(string src) => getlanguage?.Invoke(src) ?? src;
}
