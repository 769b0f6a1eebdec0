using Tarlo.Host;

namespace Tarlo.Desktop;

/// <summary>A mouse that follows a script. Places are design units from the left upper corner; every step of its way is a frame.</summary>
internal sealed class ScriptedPointer(Machine machine, Action frame)
{
    private Vector2 _place;

    public void moveTo(float x, float y, int frames = 1)
    {
        Vector2 from = _place, way = new Vector2(x, y) - from;
        for (int i = 1; i <= frames; i++)
        {
            _place = from + way * i / frames;
            Vector2 window = machine.window.size;
            machine.input.movePointer(new Vector2(_place.x * window.x / CanvasScaler.width, (CanvasScaler.height - _place.y) * window.y / CanvasScaler.height));
            frame();
        }
    }

    public void moveBy(Vector2 way, int frames = 1) => moveTo(_place.x + way.x, _place.y + way.y, frames);

    public void press()
    {
        machine.input.pressButton();
        frame();
    }

    public void release()
    {
        machine.input.releaseButton();
        frame();
    }

    public void tap(float x, float y)
    {
        moveTo(x, y);
        press();
        release();
    }

    /// <summary>The middle of an object, as it is counted here.</summary>
    public void tap(SceneObject target)
    {
        Rect area = target.get<RectTransform>()!.area;
        tap(area.x + area.width / 2, CanvasScaler.height - area.y - area.height / 2);
    }
}
