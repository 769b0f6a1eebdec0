/*
 * Measures the interface toolkit: drawing a steady screen, scrolling lists with and without
 * virtual cells, reading component descriptions and setting texts. The screen benchmarks attach a
 * headless machine to the global Stage in setup, then step it and draw it in each invocation, in
 * that order. Samples builds the one-component package that the list and the description
 * benchmarks share.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Tarlo.Host;
using Tarlo.Layout;
using Tarlo.Toolkit;
using Vector2 = System.Numerics.Vector2;

namespace Tarlo.Benchmarks;

/// <summary>A steady screen of 400 objects and 80 texts: the toolkit's frame against handing the same triangles and laid out texts over directly.</summary>
[Config(typeof(SideBySide))]
public class SteadyScreen
{
    private readonly DrawList _list = new();
    private readonly List<DrawCommand> _texts = [];

    [GlobalSetup]
    public void setUp()
    {
        StageDriver.attach(new HeadlessMachine().machine);
        for (int i = 0; i < 400; i++)
        {
            var graph = new Graph();
            graph.drawRect(30, 30, 0, 0, 0xFF0000FF);
            // Lays the squares out in 20 columns and 20 rows. Number 45 lands at x = 180, y = 120,
            // and the last at 684, 1140, so none overlap and all lie within 750 by 1334.
            graph.setXY(i % 20 * 36, i / 20 * 60);
            Stage.root.addChild(graph);
        }
        for (int i = 0; i < 80; i++)
            Stage.root.addChild(new TextField { text = "金库里的小精灵 " + i });
        // One full frame lays the texts out, so that direct can hand over finished text runs
        // without paying for the layout.
        Stage.step(16);
        DrawList drawn = Stage.draw();
        // The command list may be longer than the frame's count, so only the counted part is
        // taken.
        _texts.AddRange(drawn.commands.Take(drawn.commandCount).Where(command => command.kind == DrawKind.Text));
    }

    [Benchmark]
    public int toolkit()
    {
        Stage.step(16);
        return Stage.draw().vertexCount;
    }

    [Benchmark(Baseline = true)]
    public int direct()
    {
        _list.clear(750, 1334);
        var state = new DrawState(Matrix3x2.Identity, 1, false);
        // One outline serves all 400 squares. They lie on top of each other here, which changes
        // nothing in the number of triangles handed over.
        Span<Vector2> outline = [new(0, 0), new(30, 0), new(30, 30), new(0, 30)];
        for (int i = 0; i < 400; i++)
            ShapeMesh.fill(_list, state, BlendMode.Normal, outline, 0xFF0000FF);
        foreach (DrawCommand text in _texts)
            _list.text(text.run!, state, text.color);
        return _list.vertexCount;
    }
}

/// <summary>A frame of a list of 300 cells: only those in view against all of them.</summary>
[Config(typeof(SideBySide))]
public class LongList
{
    [Params(true, false)]
    public bool isVirtual;

    [GlobalSetup]
    public void setUp()
    {
        StageDriver.attach(new HeadlessMachine().machine);
        // The benchmarks run in one process and setup runs for each parameter value, so the
        // package of the previous case has to go before the same one is added.
        UIPackage.removeAll();
        UIPackage.add(Samples.package());
        var list = new ListView { defaultItem = "ui://Test/Cell" };
        list.setSize(300, 600);
        list.setScroll(ScrollMode.Vertical);
        if (isVirtual)
            list.setVirtual();
        // Set before numItems, so that the renderer is there when the cells are first filled. At
        // 60 high, about 10 of the 300 cells fit into the view of 600.
        list.itemRenderer = (index, cell) => cell.text = "行" + index;
        list.numItems = 300;
        Stage.root.addChild(list);
    }

    [Benchmark]
    public int frame()
    {
        Stage.step(16);
        return Stage.draw().vertexCount;
    }
}

/// <summary>Getting a component's description: from its packed bytes against its XML.</summary>
[Config(typeof(SideBySide))]
public class ReadingComponents
{
    /// <summary>
    /// The address function returns its argument, so addresses are stored unchanged.
    /// </summary>
    private readonly byte[] _bytes = PackageBytes.write(Samples.package(), address => address);

    [Benchmark]
    public int packed() => PackageBytes.read(_bytes).items.Sum(item => item.component!.children.Count);

    /// <summary>
    /// Samples.package parses its XML anew on each call, and that parsing is what is timed. Both
    /// benchmarks count the same three children.
    /// </summary>
    [Benchmark(Baseline = true)]
    public int xml() => Samples.package().items.Sum(item => item.component!.children.Count);
}

/// <summary>Setting a text that is there already against a new one.</summary>
[Config(typeof(SideBySide))]
public class SettingTexts
{
    private readonly TextField _field = new() { fit = TextFit.Grow };
    private int _count;

    /// <summary>
    /// Only the first call changes the field; from then on the text is already there.
    /// </summary>
    [Benchmark]
    public void same() => _field.text = "体力 86/120";

    /// <summary>
    /// The lowest bit of the counter flips with each call, so the text always differs from the one
    /// before, even after the counter wraps round.
    /// </summary>
    [Benchmark(Baseline = true)]
    public void other() => _field.text = (_count++ & 1) == 0 ? "体力 87/120" : "体力 88/120";
}

internal static class Samples
{
    /// <summary>
    /// Returns a new package each time, so callers never share layouts.
    /// </summary>
    public static PackageLayout package()
    {
        const string cell = "<component id='cell' kind='label' size='300,60'><graph at='0,0,300,60' corner='8' color='#FBE7C6'/>"
            + "<text name='title' at='10,0,280,60'/><graph name='dot' shape='ellipse' at='270,10,20,20' color='#F7585F'/></component>";
        var package = new PackageLayout { name = "Test", id = "testtest" };
        package.items.Add(new ItemLayout { id = "cell", name = "Cell", width = 300, height = 60, component = LayoutReader.readComponent(cell, "ui/Test/Cell.xml", []).layout });
        return package;
    }
}
