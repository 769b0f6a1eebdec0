/*
 * Checks that a settled screen allocates no managed memory. A component with a virtual list, a
 * scrolling list, a link, a controller and an endless transition runs 200 frames unmeasured, then
 * 200 measured ones. Both loops go through frame(), one step and one draw.
 */
using Tarlo.Toolkit;

namespace Tarlo.Tests;

public class SteadyFrameTests : ToolkitTest
{
    [Fact]
    public void AFrameWithoutNewsMakesNoGarbage()
    {
        add("Cell", "<component id='cell' kind='button' size='200,50'><controller name='button'/><text name='title' at='0,0,200,50' text='金库'/></component>");
        var c = show<Component>("<component id='a' size='750,1334'><controller name='s' pages='p,q'/><graph name='g' at='0,0,50,50'/>"
            + "<list name='long' item='Cell' at='0,100,200,400'/><list name='short' item='Cell' at='300,100,200,400' scroll='vertical'/>"
            + "<rich at='0,600,200,50' text='[url=a]读[/url]'/><page of='s:q'><set child='g' at='9,9'/></page>"
            + "<transition name='float' times='-1' auto='true'><track child='g' of='place' keys='0:0,0 500:0,20 1000:0,0' ease='16'/></transition></component>");
        var list = (ListView)c.getChild("long")!;
        list.setVirtual();
        list.numItems = 300;
        ((ListView)c.getChild("short")!).numItems = 20;

        for (int i = 0; i < 200; i++)
            frame();
        // What is allocated once, on first use, is behind by now. The counter sees only this
        // thread, so the frames must run on it.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 200; i++)
            frame();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private static void frame()
    {
        Stage.step(16);
        Stage.draw();
    }
}
