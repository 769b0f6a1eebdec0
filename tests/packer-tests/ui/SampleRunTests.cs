/*
 * Packs the sample package, shows its screen on a headless machine and compares a diary of
 * callbacks with the expected order. Cell writes down the hooks of its construction; the touch
 * handlers and the animation write into the same diary, which is cleared before each stage. The
 * stages share one screen, so each starts from what the one before has left.
 */
using Tarlo.Host;
using Tarlo.Layout;
using Tarlo.Packer;
using Tarlo.Toolkit;

namespace Tarlo.Tests;

/// <summary>The sample package as the game would use it: packed, built, touched and animated in one run.</summary>
public sealed class SampleRunTests : IDisposable
{
    /// <summary>
    /// Static because the cells are made by the factory and have no reference to the test.
    /// </summary>
    private static readonly List<string> _diary = [];

    private readonly HeadlessMachine _host = new();

    public void Dispose()
    {
        UIPackage.removeAll();
        _host.Dispose();
    }

    private sealed class Cell : Label
    {
        public Cell() => _diary.Add("constructor");
        public override void ConstructFromXML(ComponentLayout xml) => _diary.Add($"construct with {numChildren} children");
        public override void Setup_BeforeAdd(ChildLayout data, int position) => _diary.Add($"before {position}");
        public override void Setup_AfterAdd(ChildLayout data, int position) => _diary.Add($"after {position}: {title}, {this.data}");
    }

    [Fact]
    public void EachThingHappensInTheStatedOrder()
    {
        StageDriver.attach(_host.machine);
        var tree = new ContentTree(Path.Combine(ContentTree.findRoot(AppContext.BaseDirectory)!, "tests"));
        var problems = new List<Problem>();
        UIPackage.add(new UiStep().plan(tree, problems).Single().make());
        Assert.Empty(problems);
        // Must come before the screen is created, or its cells would not be built as Cell and the
        // diary would stay empty.
        UIFactory.setCreator(UIPackage.find("Sample")!.getItem("SampleCell")!.url, () => new Cell());

        _diary.Clear();
        Component screen = UIFactory.create("Sample", "SampleScreen")!;
        Stage.root.addChild(screen);
        // Only the first cell is looked at. Its children exist before either setup hook runs, and
        // its title and data are there by Setup_AfterAdd.
        Assert.Equal(["constructor", "construct with 3 children", "before 0", "after 0: 第一行, 1"], _diary.Take(4));

        // A card takes the finger for itself, and its list scrolls all the same.
        _diary.Clear();
        var list = (ListView)screen.getChild("cells")!;
        _host.frame();
        UIObject card = list.getChildAt(1)!;
        card.onTouchBegin.set(touch =>
        {
            touch.captureTouch();
            _diary.Add("begin");
        });
        card.onTouchEnd.set(_ => _diary.Add("end"));
        card.setClick(_ => _diary.Add("click"));
        Hand.drag(card, 0, -60);
        _diary.Add(list.scrollPane!.y > 0 ? "scrolled" : "stood still");
        _host.run(2000);
        Hand.tap(card);
        // The drag gives begin and end but no click; the tap gives all three.
        Assert.Equal(["begin", "end", "scrolled", "begin", "end", "click"], _diary);

        // Whoever waits for an animation goes on, though nobody can see it; its hook starts it again once.
        _diary.Clear();
        screen.visible = false;
        Transition enter = screen.getTransition("enter")!;
        enter.setHook("mid", () =>
        {
            _diary.Add("mid");
            // The entry is added before it is counted, so only the first pass finds 1 and plays
            // again; the second finds 2 and lets the animation end.
            if (_diary.Count(line => line == "mid") == 1)
                enter.play(() => _diary.Add("over"));
        });
        // Playing again from the hook replaces this callback, so "dropped" must not appear.
        // "started" comes first because play returns before the hook is reached.
        enter.play(() => _diary.Add("dropped"));
        _diary.Add("started");
        _host.run(2000);
        Assert.Equal(["started", "mid", "mid", "over"], _diary);
    }
}
