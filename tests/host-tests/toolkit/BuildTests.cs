using Tarlo.Layout;
using Tarlo.Toolkit;

namespace Tarlo.Tests;

/// <summary>The order in which a component is built; every view leans on it.</summary>
public class BuildTests : ToolkitTest
{
    private static readonly List<string> log = [];

    private class Logged : Component
    {
        public Logged() => log.Add("constructor");
        public override void ConstructFromXML(ComponentLayout xml) => log.Add($"construct {name} data={data} children={numChildren} x={x}");
        public override void Setup_BeforeAdd(ChildLayout d, int position) => log.Add($"before {name}");
        public override void Setup_AfterAdd(ChildLayout d, int position) => log.Add($"after {name} data={data} x={x}");
    }

    [Fact]
    public void AComponentIsBuiltInTheStatedOrder()
    {
        add("Outer", "<component id='outer'><view name='one' of='Inner' at='7,0' data='d'/></component>");
        add("Inner", "<component id='inner' size='10,10' data='own'><text name='t'/></component>");
        UIFactory.setCreator("ui://testtestouter", () => new Logged());
        UIFactory.setCreator("ui://testtestinner", () => new Logged());
        log.Clear();

        Assert.IsType<Logged>(UIFactory.create("ui://testtestouter"));
        Assert.Equal(
            ["constructor", "constructor", "construct one data=own children=1 x=0", "before one", "after one data=d x=7", "construct Outer data= children=1 x=0"],
            log);
        Assert.Equal("Inner", UIFactory.create("Test", "Inner")!.name);
        Assert.Null(UIFactory.create("ui://testtestnone"));
        Assert.Null(UIFactory.create("ui://Gone/Inner"));
    }
}
