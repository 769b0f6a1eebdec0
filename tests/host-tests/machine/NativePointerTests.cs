using Tarlo.Host;
using Tarlo.Native;
using Tarlo.Toolkit;
using Image = Tarlo.Native.Image;
using Vector2 = Tarlo.Host.Vector2;

namespace Tarlo.Tests;

public sealed class NativePointerTests : IDisposable
{
    private readonly HeadlessMachine _host = new(console: new HostConsole(TextWriter.Null, TextWriter.Null));
    private readonly SceneObject _canvas = new("canvas");

    public NativePointerTests()
    {
        StageDriver.attach(_host.machine);
        _canvas.add(new CanvasScaler());
        _host.frame();
    }

    public void Dispose() => _host.Dispose();

    private SceneObject place(SceneObject parent, RectTransform rect)
    {
        var child = new SceneObject("child");
        child.setParent(parent);
        child.add(rect);
        child.add(new Image());
        return child;
    }

    private void point(float x, float y)
    {
        _host.machine.input.movePointer(new Vector2(x, y));
        _host.frame();
    }

    private void press()
    {
        _host.machine.input.pressButton();
        _host.frame();
    }

    private void release()
    {
        _host.machine.input.releaseButton();
        _host.frame();
    }

    [Fact]
    public void the_foremost_object_is_entered_pressed_clicked_and_dragged()
    {
        var panel = place(_canvas, new RectTransform { anchorMin = Vector2.zero, anchorMax = Vector2.one, sizeDelta = new Vector2(-100, -100) });
        var button = place(panel, new RectTransform { anchorMin = Vector2.one, anchorMax = Vector2.one, pivot = Vector2.one, sizeDelta = new Vector2(60, 40) });
        Assert.Equal(new Rect(640, 1244, 60, 40), button.get<RectTransform>()!.area);
        var diary = button.add(new Diary()).lines;

        point(650, 1250);
        press();
        release();
        Assert.Equal(["enter", "down", "select", "up", "click"], diary);

        // A hand that isn't quite still clicks; a way of its own is a drag.
        diary.Clear();
        press();
        point(655, 1250);
        release();
        Assert.Equal(["down", "up", "click"], diary);
        diary.Clear();
        press();
        point(300, 300);
        release();
        Assert.Equal(["down", "exit", "begin", "drag -355", "up", "end"], diary);
    }

    [Fact]
    public void the_window_may_have_any_size()
    {
        var button = place(_canvas, new RectTransform { anchorMin = Vector2.one, anchorMax = Vector2.one, pivot = Vector2.one });
        var diary = button.add(new Diary()).lines;
        _host.window.size = new Vector2(1500, 2668);
        point(1490, 2650);
        Assert.Equal(["enter"], diary);
    }

    [Fact]
    public void a_tap_in_front_never_reaches_the_board_beneath()
    {
        int clicks = 0;
        var board = new Component();
        board.setSize(750, 1334);
        board.setClick(_ => clicks++);
        Stage.root.addChild(board);
        SceneObject button = place(_canvas, new RectTransform());
        var diary = button.add(new Diary()).lines;

        point(375, 667);
        press();
        release();
        Assert.Contains("click", diary);
        Assert.Equal(0, clicks);

        // Beside it, and through what is no target or refuses, the board gets the tap.
        point(100, 100);
        press();
        release();
        Assert.Equal(1, clicks);
        button.get<Image>()!.isTarget = false;
        point(375, 667);
        press();
        release();
        Assert.Equal(2, clicks);
        button.get<Image>()!.isTarget = true;
        _canvas.add(new RectTransform { sizeDelta = new Vector2(20, 20) });
        _canvas.add(new RectMask());
        point(375, 700);
        press();
        release();
        Assert.Equal(3, clicks);
    }

    [Fact]
    public void a_mistake_in_one_handler_spares_the_others()
    {
        SceneObject button = place(_canvas, new RectTransform());
        button.add(new Diary { fails = true });
        var diary = button.add(new Diary()).lines;
        point(375, 667);
        press();
        release();
        Assert.Equal(["enter", "down", "select", "up", "click"], diary);
    }

    [Fact]
    public void what_is_written_on_the_native_interface_reaches_its_field()
    {
        SceneObject line = place(_canvas, new RectTransform { sizeDelta = new Vector2(400, 60) });
        line.remove(line.get<Image>()!);
        var field = line.add(new InputField());
        point(375, 667);
        press();
        release();
        _host.machine.input.type('精');
        _host.machine.input.type('灵');
        _host.frame();
        Assert.Equal("精灵", field.text);
        point(10, 10);
        press();
        release();
        _host.machine.input.type('x');
        _host.frame();
        Assert.Equal("精灵", field.text);

        // A copy is a field of its own.
        var copy = line.copy().get<InputField>()!;
        copy.text = "other";
        Assert.Equal("精灵", field.text);
    }

    private sealed class Diary : SceneComponent, IPointerTarget, IDragTarget
    {
        public bool fails;
        public readonly List<string> lines = [];
        public void OnPointerClick(PointerEvent evt) => write("click");
        public void OnPointerDown(PointerEvent evt) => write("down");
        public void OnPointerUp(PointerEvent evt) => write("up");
        public void OnPointerEnter(PointerEvent evt) => write("enter");
        public void OnPointerExit(PointerEvent evt) => write("exit");
        public void OnSelect() => write("select");
        public void OnUpdateSelected() { }
        public void OnBeginDrag(PointerEvent evt) => write("begin");
        public void OnDrag(PointerEvent evt) => write("drag " + evt.delta.x);
        public void OnEndDrag(PointerEvent evt) => write("end");

        private void write(string line)
        {
            if (fails)
                throw new InvalidOperationException("on purpose");
            lines.Add(line);
        }
    }
}
