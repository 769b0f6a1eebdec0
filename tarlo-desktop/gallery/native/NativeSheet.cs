using Microsoft.Xna.Framework;
using Tarlo.Host;
using Tarlo.Native;
using Tarlo.Toolkit;
using TarloEngine;
using TarloEngine.Native;
using Vector2 = Tarlo.Host.Vector2;

namespace Tarlo.Desktop;

/// <summary>Draws the widgets of the native kit: all on a sheet, or one as a film strip, moved by a scripted pointer.</summary>
internal sealed class NativeSheet
{
    private const int margin = 30, labelHeight = 34, sheetWidth = 1700;

    private readonly Machine _machine;
    private readonly SteppedClock _clock;
    private readonly ScriptedPointer _pointer;
    private SceneObject? _shown;
    private TextField? _caption;

    public NativeSheet(Machine machine)
    {
        _machine = machine;
        // The machine of a gallery stands still between the frames.
        _clock = (SteppedClock)machine.clock;
        _pointer = new ScriptedPointer(machine, frame);
        ShippedPackages.load(machine, "Common");
        TarloSetup.setup(machine.scene.loadStartScene(), null);
        GameC.keyboard = new KeyboardControl();
        GameC.keyboard.init();
        UIControl.init();
        frame();
    }

    private void frame()
    {
        _clock.advance(HeadlessMachine.FRAME);
        _machine.frame();
    }

    private void wait(int milliseconds)
    {
        for (; milliseconds > 0; milliseconds -= HeadlessMachine.FRAME)
            frame();
    }

    private void type(string text)
    {
        foreach (char character in text)
            _machine.input.type(character);
    }

    /// <summary>False when there is no widget of that name.</summary>
    public bool draw(DesktopWindow window, string name, string file, Microsoft.Xna.Framework.Color ground)
    {
        if (!SamplePictures.areThere)
            Console.Error.WriteLine("some of the game's pictures are missing");
        if (name == "")
            drawAll(window, file, ground);
        else if (Array.Find(NativeSamples.all, sample => sample.name == name) is { } sample)
            drawFilm(window, sample, file, ground);
        else
            return false;
        return true;
    }

    private void drawAll(DesktopWindow window, string file, Microsoft.Xna.Framework.Color ground)
    {
        var cells = new List<(Rectangle area, Action? prepare)>();
        int x = margin, y = margin, rowHeight = 0;
        foreach (NativeSample sample in NativeSamples.all)
        {
            if (x + sample.width > sheetWidth)
                (x, y, rowHeight) = (margin, y + rowHeight + margin, 0);
            cells.Add((areaAt(x, y), () => showWhole(sample)));
            x += (int)sample.width + margin;
            rowHeight = Math.Max(rowHeight, (int)sample.height + labelHeight);
        }
        window.shoot(file, cells, sheetWidth, y + rowHeight + margin, ground);
    }

    private void drawFilm(DesktopWindow window, NativeSample sample, string file, Microsoft.Xna.Framework.Color ground)
    {
        var middle = new Vector2(sample.width / 2, labelHeight + sample.height / 2);
        Vector2 pull = sample.pull;
        (string label, Action script)[] scenes = pull == default
            ?
            [
                ("at rest", () => wait(320)),
                ("pressed", () => { _pointer.moveTo(middle.x, labelHeight + 40); _pointer.press(); wait(120); }),
                ("clicked", () => { _pointer.release(); wait(240); }),
                ("after some letters", () => { type("灵匣物语"); wait(800); }),
            ]
            :
            [
                ("at rest", () => wait(320)),
                ("pressed", () => { _pointer.moveTo(middle.x, middle.y); _pointer.press(); wait(120); }),
                ("pulled", () => _pointer.moveBy(pull, 12)),
                ("let go", () => { wait(100); _pointer.release(); wait(64); }),
                ("at rest again", () => wait(700)),
                ("flung the other way", () => { _pointer.moveTo(middle.x, middle.y); _pointer.press(); _pointer.moveBy(pull * -0.7f, 4); _pointer.release(); wait(160); }),
                ("come to rest", () => wait(1600)),
            ];
        int width = Math.Max((int)sample.width, 200) + margin;
        show(sample, "");
        var cells = new List<(Rectangle area, Action? prepare)>();
        foreach (var (label, script) in scenes)
            cells.Add((areaAt(margin + cells.Count * width, margin), () => play(label, script)));
        window.shoot(file, cells, margin + scenes.Length * width, (int)sample.height + labelHeight + 2 * margin, ground);
    }

    private void play(string label, Action script)
    {
        caption(label);
        script();
    }

    private static Rectangle areaAt(int x, int y) => new(x, y, (int)Stage.width, (int)Stage.height);

    /// <summary>With everything open that can be.</summary>
    private void showWhole(NativeSample sample)
    {
        show(sample, sample.name);
        _shown!.getAll<Dropdown>().FirstOrDefault()?.open();
        wait(320);
    }

    private void show(NativeSample sample, string label)
    {
        _shown?.destroy();
        caption(label);
        _shown = UIPlace.add(UIControl.getUIContainer()!, sample.name, 0, labelHeight, sample.width, sample.height);
        sample.build(_shown);
    }

    private void caption(string text)
    {
        _caption?.Dispose();
        Stage.root.addChild(_caption = Outline.label(text, 0, 0, 20, 0xFFFFFFFF));
    }
}
