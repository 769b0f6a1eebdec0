using Tarlo.Toolkit;

namespace TarloEngine;

/// <summary>What all generated views do alike.</summary>
public static class FGUIViews
{
    // ---- components ----

    /// <summary>Lets the toolkit build a view class for a component's address.</summary>
    public static void regist(string url, Func<Component> creator) => UIFactory.setCreator(url, creator);

    /// <summary>Builds a view in code; an unknown variant is reported.</summary>
    public static Component? create(string view, string? url, string subModelName)
    {
        if (!string.IsNullOrEmpty(url))
            return UIFactory.create(url);
        Ctrl.errorLog("[" + view + ".create] 找不到 指定 model ：" + subModelName);
        return null;
    }

    /// <summary>Binds a view's fields. Class and package come from one file; should they not fit, the other fields stay empty.</summary>
    public static void bind(Action bindChildren)
    {
        try
        {
            bindChildren();
        }
        catch (Exception e) when (e is InvalidCastException or ArgumentOutOfRangeException)
        {
            Ctrl.errorLog("[解析UI错误] 尝试重新导出UI包");
            Ctrl.errorLog(e);
            _isPartMissing = true;
        }
    }

    /// <summary>Views are built only to see whether they can be: they get no logic.</summary>
    private static bool _isTrial;
    private static bool _isPartMissing;

    /// <summary>Whether a screen can be built with all that its views bind.</summary>
    public static bool canBuild(string url)
    {
        (_isTrial, _isPartMissing) = (true, false);
        try
        {
            Component? screen = UIFactory.create(url);
            screen?.Dispose();
            return screen is BaseModel && !_isPartMissing;
        }
        catch (Exception e)
        {
            Ctrl.errorLog(e);
            return false;
        }
        finally
        {
            _isTrial = false;
        }
    }

    // The layout may be newer than the program, with its parts at other numbers than those that were built in. So the name
    // counts, and the number only where nothing has that name.

    public static T childAt<T>(this Component component, string name, int index) where T : UIObject
    {
        UIObject? usual = component.getChildAt(index);
        return (T)require(usual?.name == name ? usual : component.getChild(name) ?? usual, name);
    }

    public static T controllerAt<T>(this Component component, string name, int index) where T : class
    {
        Controller? usual = component.getControllerAt(index);
        return (T)require(usual?.name == name ? usual : component.getController(name) ?? usual, name);
    }

    public static T transitionAt<T>(this Component component, string name, int index) where T : class
    {
        Transition? usual = component.getTransitionAt(index);
        return (T)require(usual?.name == name ? usual : component.getTransition(name) ?? usual, name);
    }

    private static object require(object? found, string name) => found ?? throw new ArgumentOutOfRangeException(nameof(name), name, "the layout has no such part");

    // ---- items: the view makes its logic and ends it ----

    public static void join(IModel view, ItemLogic logic)
    {
        if (_isTrial)
            return;
        view.bindLogic(logic);
        logic.bindModel(view);
        GameC.fgui.addItemLogic(logic);
    }

    /// <summary>Shows an item's logic under the component's own name. One bad cell must not cost the screen.</summary>
    public static void show(ItemLogic? logic, string name)
    {
        if (logic == null)
            return;
        logic.name = name;
        Guard.run(logic.show);
    }

    public static void part(ItemLogic? logic)
    {
        if (logic == null)
            return;
        GameC.fgui.removeItemLogic(logic);
        logic.dispose();
    }

    // ---- screens ----

    /// <summary>The lists of all screens that were ever opened.</summary>
    private static readonly HashSet<IntIntMap> _opened = new(ReferenceEqualityComparer.Instance);

    /// <summary>A new interface counts its views from 1 again, and would take an old number for its own.</summary>
    internal static void forgetOpened()
    {
        foreach (IntIntMap ids in _opened)
            ids.clear();
    }

    public static int open(BaseLogic logic, IShowData data, Action<bool>? showOver, IntIntMap serialIDDict)
    {
        int id = GameC.fgui.addView(logic, data, showOver);
        serialIDDict.put(id, id);
        _opened.Add(serialIDDict);
        return id;
    }

    /// <summary>Closes one view, or all that a screen has opened with -1.</summary>
    public static void close(int serialID, IntIntMap serialIDDict)
    {
        if (serialID != -1)
            GameC.fgui.removeView(serialID, false);
        else
            serialIDDict.forEachS((id, _) => GameC.fgui.removeView(id, false));
    }

    public static bool isOpen(IntIntMap serialIDDict)
    {
        foreach (IntIntMap.Entry view in serialIDDict.entrySet())
            if (GameC.fgui.getView(view.key) != null)
                return true;
        return false;
    }

    public static int refuseVariant(string view, string modelName, Action<bool>? showOver)
    {
        Ctrl.errorLog("[" + view + "] 不存在 子模块 " + modelName);
        showOver?.Invoke(false);
        return -1;
    }

    /// <summary>A screen that isn't finished would only block the game.</summary>
    public static int refuseDraft(string view, Action<bool>? showOver)
    {
        Ctrl.warnLog("[" + view + "] 尚未完成");
        showOver?.Invoke(false);
        return -1;
    }
}
