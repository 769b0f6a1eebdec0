using Tarlo.Toolkit;

namespace TarloEngine;

// Opening and closing views.
public partial class FGUIControl
{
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
            // While it loads, a second tap would still reach what it will cover.
            if (!isLoaded && coversAll(logic))
                Stage.tellOpened();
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
        if (coversAll(logic))
            Stage.tellOpened();
    }

    /// <summary>A screen, a board or a question. A tip or a notice keeps nobody from going on.</summary>
    private static bool coversAll(BaseLogic logic) => logic.config.isHaveMask || logic.getViewType() == EnumViewType.UI;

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
        if (coversAll(logic))
            Stage.tellUncovered();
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

    /// <summary>A view is on its way and will soon lie over what is seen now.</summary>
    public bool isOpening
    {
        get
        {
            bool isFound = false;
            _logicDict.forEachValue(logic => isFound |= logic.state < EnumUIState.entering);
            return isFound;
        }
    }

    /// <summary>The open view with an id; null when there is none.</summary>
    public BaseLogic? getView(int serialID) => _logicDict.get(serialID);
}
