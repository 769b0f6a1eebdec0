/*
 * Checks which object a touch reaches and which begin, end and click events follow from it. Tests
 * put components on the stage, let listen() write events into the shared log, and send touches
 * through Stage directly or through Hand. They then compare the log in order, or ask
 * Stage.objectAt what lies at a point. Handler mistakes are only reported, and the base class
 * fails the test for them in Dispose.
 */
using Tarlo.Toolkit;

namespace Tarlo.Tests;

public class TouchTests : ToolkitTest
{
    private readonly List<string> log = [];

    /// <summary>
    /// Writes each event of the object into the log. The name is read when the event comes, so a
    /// later renaming shows. With captures the object claims the touch at its beginning and is owed
    /// an end wherever the finger goes.
    /// </summary>
    private void listen(UIObject o, bool captures = false)
    {
        o.onTouchBegin.add(c =>
        {
            log.Add(o.name + " begin");
            if (captures)
                c.captureTouch();
        });
        o.onTouchEnd.add(_ => log.Add(o.name + " end"));
        o.onClick.add(_ => log.Add(o.name + " click"));
    }

    [Fact]
    public void EndComesBeforeClickAndBothRiseToTheParents()
    {
        var outer = show<Component>("<component id='a' size='200,200'><graph name='pad' at='0,0,100,100'/></component>");
        outer.name = "outer";
        listen(outer);
        listen(outer.getChild("pad")!);
        Hand.tap("pad");
        // Each event climbs from pad to outer before the next one starts.
        Assert.Equal(["pad begin", "outer begin", "pad end", "outer end", "pad click", "outer click"], log);
    }

    [Fact]
    public void AClickNeedsPressAndReleaseOnTheSameObject()
    {
        var c = show<Component>("<component id='a' size='300,100'><graph name='one' at='0,0,100,100'/><graph name='two' at='100,0,100,100'/></component>");
        listen(c.getChild("one")!);
        listen(c.getChild("two")!);
        // Pressed on one and released on two: the end goes to what lies under the finger, and
        // neither object gets a click.
        Stage.touchBegin(0, 50, 50);
        Stage.touchEnd(0, 150, 50);
        Assert.Equal(["one begin", "two end"], log);
    }

    [Fact]
    public void APressedButtonThatHasShrunkStillTakesATapOnItsRim()
    {
        var button = show<Button>("<component id='b' kind='button' size='100,100' pivot='0.5,0.5' press-effect='true'/>");
        button.name = "button";
        listen(button);
        // At scale 0.9 the left rim moves in from 0 to 5, so the finger at x = 2 is outside the
        // drawn button when it lets go. The click must come all the same.
        Stage.touchBegin(0, 2, 50);
        step(20);
        Assert.Equal(0.9f, button.pressScale, 2);
        Stage.touchEnd(0, 2, 50);
        Assert.Equal(["button begin", "button end", "button click"], log);
    }

    [Fact]
    public void APressShrinksAButtonAboutItsMiddleWhateverItsPivot()
    {
        var button = show<Button>("<component id='b' kind='button' size='100,40' press-effect='true'/>");
        Stage.touchBegin(0, 50, 20);
        step(200);
        // At 0.9 a button of 100 by 40 loses 5 on the left and 2 at the top, while its middle
        // stays at 50, 20. About its corner the corner would stay at 0, 0.
        Host.Vector2 middle = button.localToRoot(new Host.Vector2(50, 20)), corner = button.localToRoot(default);
        Assert.Equal((50, 20, 5, 2), ((int)middle.x, (int)middle.y, (int)MathF.Round(corner.x), (int)MathF.Round(corner.y)));
    }

    [Fact]
    public void ACapturedTouchGetsExactlyOneEndWhateverHappensToTheObject()
    {
        var c = show<Component>("<component id='a' size='300,300'><graph name='card' at='0,0,100,100'/></component>");
        UIObject card = c.getChild("card")!;
        listen(card, captures: true);

        Stage.touchBegin(0, 50, 50);
        // The card vanishes and a second copy of the component covers the place, yet the captured
        // touch still ends on the card. Shown0 is the name show() gave to the first component.
        card.visible = false;
        Stage.root.addChild(UIFactory.create("Test", "Shown0")!);
        Stage.touchEnd(0, 50, 50);
        Assert.Equal(["card begin", "card end"], log);

        log.Clear();
        card.visible = true;
        Stage.root.removeChild(Stage.root.getChildAt(1)!);
        Stage.touchBegin(0, 50, 50);
        // endTouches() already delivers the end, so the release after it must not bring a second
        // one.
        Stage.endTouches();
        Stage.touchEnd(0, 50, 50);
        Assert.Equal(["card begin", "card end"], log);
    }

    [Fact]
    public void ScrollingCancelsTheClickAndTheCardGetsItsEnd()
    {
        add("Cell", "<component id='cell' size='200,100'/>");
        var c = show<Component>("<component id='a' size='200,200'><list name='list' item='Cell' at='0,0,200,200' scroll='vertical'/></component>");
        var list = (ListView)c.getChild("list")!;
        list.numItems = 10;
        UIObject first = list.getChildAt(0)!;
        first.name = "card";
        listen(first, captures: true);
        list.onClickItem.add(_ => log.Add("item"));

        // The list takes over the drag and scrolls. The card gets its end because it captured the
        // touch, but neither it nor the list reports a click.
        Hand.drag(first, 0, -150);
        Assert.Equal(["card begin", "card end"], log);
        Assert.True(list.scrollPane!.y > 100);

        // Two seconds pass before the list goes back to the top, so that no movement left from the
        // drag disturbs the tap.
        step(200);
        list.scrollPane.y = 0;
        log.Clear();
        Hand.tap(first);
        Assert.Equal(["card begin", "card end", "card click", "item"], log);
    }

    [Fact]
    public void InAnInertComponentOnlyATouchAlreadyBegunGetsItsEnd()
    {
        var c = show<Component>("<component id='a' size='200,200'><graph name='pad' at='0,0,100,100'/></component>");
        listen(c.getChild("pad")!);
        Stage.touchBegin(0, 50, 50);
        c.inert = true;
        Stage.touchEnd(0, 50, 50);
        // A new touch on the inert component is not reported, though objectAt still finds the pad:
        // being inert silences events and leaves the hit test alone.
        Hand.tap("pad");
        Assert.Equal(["pad begin", "pad end"], log);
        Assert.Equal("pad", Stage.objectAt(50, 50)!.name);
    }

    [Fact]
    public void TheStageIsTouchableAgainWhenTheLastOwnerLetsGo()
    {
        var c = show<Component>("<component id='a' size='200,200'/>");
        c.name = "c";
        listen(c);
        // The lock belongs to its owners. When one lets go, two still holds it and the tap is
        // lost.
        object one = new(), two = new();
        Stage.lockTouch(one);
        Stage.lockTouch(two);
        Stage.unlockTouch(one);
        Hand.tap(c);
        Assert.Empty(log);
        Stage.unlockTouch(two);
        Hand.tap(c);
        // Begin, end and click of the one tap that got through.
        Assert.Equal(3, log.Count);
    }

    [Fact]
    public void TouchesFallThroughWhereNothingCatchesThem()
    {
        var below = show<Component>("<component id='a' size='300,300'/>");
        below.name = "below";
        // With capture='false' the component doesn't catch touches on its own area, and neither
        // does the image in it. Only the graph does, so 100, 100 reaches below and 20, 20 the pad.
        var above = show<Component>("<component id='b' size='300,300' capture='false'><image name='picture' at='0,0,300,300'/><graph name='pad' at='0,0,50,50'/></component>");
        Assert.Equal("below", Stage.objectAt(100, 100)!.name);
        Assert.Equal("pad", Stage.objectAt(20, 20)!.name);
        above.opaque = true;
        Assert.Equal(above, Stage.objectAt(100, 100));
        above.getChild("pad")!.visible = false;
        above.touchable = false;
        Assert.Equal("below", Stage.objectAt(20, 20)!.name);
    }

    [Theory]
    [InlineData("inner")]
    [InlineData("outer")]
    public void AGroupTakesTheTouchesFromItsMembersAndThoseOfItsGroups(string name)
    {
        var view = show<Component>("<component id='a' size='300,300'><graph name='pad' at='0,0,50,50' group='inner'/><group name='inner' group='outer'/><group name='outer'/></component>");
        UIObject pad = view.getChild("pad")!, group = view.getChild(name)!;
        Assert.Equal(pad, Stage.objectAt(20, 20));
        group.touchable = false;
        // Moving the group carries the pad from 0, 0 to 100, 100. While the group is untouchable
        // the point 120, 120 falls to the component behind, and afterwards it hits the pad there.
        // Both names must work, as the pad is in outer only through inner.
        group.setXY(100, 100);
        Assert.Equal(view, Stage.objectAt(120, 120));
        group.touchable = true;
        Assert.Equal(pad, Stage.objectAt(120, 120));
    }

    [Fact]
    public void OnlyWhatLiesInFrontCoversAThing()
    {
        var board = show<Component>("<component id='a' size='300,300'><graph name='ground' at='0,0,300,300'/><image name='picture' at='0,0,300,300'/></component>");
        board.name = "board";
        // The picture lies over the ground but catches no touches, and children don't count as
        // covering their parent, so all three are free.
        Assert.All(["board", "ground", "picture"], name => Assert.True(Hand.seesFree(name), name));
        var door = show<Component>("<component id='b' size='300,300'/>");
        Assert.All(["board", "ground", "picture"], name => Assert.False(Hand.seesFree(name), name));
        door.touchable = false;
        Assert.True(Hand.seesFree("picture"));
    }

    [Fact]
    public void AMaskTakesTheTouchesOutsideItsShape()
    {
        // The second placeholder takes further attributes. With the mask inverted, the hole at 100
        // to 200 lets touches through to what is below, and the window keeps those around it.
        string xml = "<component id='{0}' size='300,300' mask='hole'{1}><graph name='hole' at='100,100,100,100'/></component>";
        var below = show<Component>("<component id='a' size='300,300'/>");
        var window = show<Component>(string.Format(xml, "b", " mask-inverted='true'"));
        Assert.Equal(below, Stage.objectAt(150, 150));
        Assert.Equal(window, Stage.objectAt(50, 50));
    }

    [Fact]
    public void AnObjectMayRemoveItselfInAnyHandler()
    {
        var c = show<Component>("<component id='a' size='200,200'><graph name='pad' at='0,0,100,100'/></component>");
        // The component is disposed in the middle of its own touch. The release must then find
        // nothing to trip over, and the stage must be empty.
        c.getChild("pad")!.onTouchBegin.add(_ => c.Dispose());
        Stage.touchBegin(0, 50, 50);
        Stage.touchEnd(0, 50, 50);
        Assert.Equal(0, Stage.root.numChildren);
    }
}
