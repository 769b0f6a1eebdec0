using Tarlo.Host;

namespace TarloEngine;

/// <summary>Hooks for a game that wants mouse and fingers beside its screens.</summary>
public class TouchControl
{
    public virtual void init()
    {
        STouchControl.setMouseFunc(onMouse);
        STouchControl.setTouchFunc(onTouch);
        STouchControl.setMouseWheelFunc(onMouseWheel);
        STouchControl.touchOneFunc += onTouchOne;
    }

    /// <summary>The tables are there.</summary>
    public virtual void initCameraConfig() { }

    protected virtual void onMouse(bool down) { }
    protected virtual void onMouseWheel(float wheel) { }
    protected virtual void onTouch(TouchRecord touch, bool down) { }
    protected virtual void onTouchOne(bool down) { }
}
