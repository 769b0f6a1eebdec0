using Tarlo.Host;

namespace Tarlo.Tests;

public class NativePointerTests
{
    [Fact]
    public void the_foremost_object_is_entered_pressed_clicked_and_dragged()
    {
        using var host = new HeadlessMachine();
        var canvas = new SceneObject("canvas");
        canvas.add(new CanvasScaler());
        var panel = place(canvas, new RectTransform { anchorMin = Vector2.zero, anchorMax = Vector2.one, sizeDelta = new Vector2(-100, -100) });
        var button = place(panel.owner, new RectTransform { anchorMin = Vector2.one, anchorMax = Vector2.one, pivot = Vector2.one, sizeDelta = new Vector2(60, 40) });
        Assert.Equal(new Rect(640, 1244, 60, 40), button.area);
        var diary = button.owner.add(new Diary()).lines;
        host.frame();

        var input = host.machine.input;
        input.movePointer(new Vector2(650, 1250));
        input.pressButton();
        host.frame();
        input.releaseButton();
        host.frame();
        Assert.Equal(["enter", "down", "select", "up", "click"], diary);

        diary.Clear();
        input.pressButton();
        host.frame();
        input.movePointer(new Vector2(300, 300));
        host.frame();
        input.releaseButton();
        host.frame();
        Assert.Equal(["down", "exit", "begin", "drag -350", "up", "end"], diary);
    }

    private static RectTransform place(SceneObject parent, RectTransform rect)
    {
        var child = new SceneObject("child");
        child.setParent(parent);
        return child.add(rect);
    }

    private sealed class Diary : SceneComponent, IPointerTarget, IDragTarget
    {
        public readonly List<string> lines = [];
        public void OnPointerClick(PointerEvent evt) => lines.Add("click");
        public void OnPointerDown(PointerEvent evt) => lines.Add("down");
        public void OnPointerUp(PointerEvent evt) => lines.Add("up");
        public void OnPointerEnter(PointerEvent evt) => lines.Add("enter");
        public void OnPointerExit(PointerEvent evt) => lines.Add("exit");
        public void OnSelect() => lines.Add("select");
        public void OnUpdateSelected() { }
        public void OnBeginDrag(PointerEvent evt) => lines.Add("begin");
        public void OnDrag(PointerEvent evt) => lines.Add("drag " + evt.delta.x);
        public void OnEndDrag(PointerEvent evt) => lines.Add("end");
    }
}
