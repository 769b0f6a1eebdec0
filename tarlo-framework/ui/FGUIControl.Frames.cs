/*
 * Drives the open views and items once a frame and tells them when the window size has changed.
 * onFrame compares the size with the last one, then works through copies of the two dictionaries,
 * first views with their children, then items. The callbacks go through Guard.run. As callbacks
 * may close views or remove items, the state is checked again right before each further step.
 */
using Tarlo.Host;

namespace TarloEngine;

// The update of every frame.
public partial class FGUIControl
{
    internal void onFrame(int delay)
    {
        Vector2 size = Machine.current.window.size;
        bool isChanged = size.x != _lastwidth || size.y != _lastheight;
        if (isChanged)
        {
            (_lastwidth, _lastheight) = (size.x, size.y);
            Ctrl.log("Resolution :" + size.x + " X " + size.y);
        }

        // The copy lets an update open or close views without disturbing the loop. A view added
        // during this pass waits for the next frame.
        _frameLogics.Clear();
        foreach (BaseLogic logic in _logicDict)
            _frameLogics.Add(logic);
        foreach (BaseLogic logic in _frameLogics)
            if (isOpen(logic))
                updateView(logic, delay, isChanged);

        _frameItems.Clear();
        foreach (ItemLogic logic in _itemLogicDict)
            _frameItems.Add(logic);
        // Skips an item that an earlier update has removed, or whose serialID now belongs to
        // another object.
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
            // The size callback may have closed the view, hence the second isOpen.
            if (!logic.config.isNotFullScreen && isOpen(logic))
                logic.fillScreen();
        }
        // Children are updated before their parent, from a copy that may have empty slots. They
        // get the size callback, but fillScreen is only called for the parent.
        foreach (BaseLogic? child in logic.childrenCopy())
        {
            if (child == null || !isOpen(child))
                continue;
            if (isChanged)
                Guard.run(static l => l.onScreenSizeChange(), child);
            update(child, delay);
        }
        // A child's update may have closed this view in the meantime.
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
}
