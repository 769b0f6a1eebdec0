using Tarlo.Layout;

namespace Tarlo.Tests;

public class LayoutReaderTests
{
    private const string sample = """
        <component id="fo5fa" kind="button" mode="check" size="220,80" mask="hole" sound="ui_tap">
          <controller name="button"/>
          <controller name="state" pages="closed,open" start="open" bind="stateController"/>
          <image name="bg" file="plate" at="0,0,220,80" follow="width bottom"/>
          <text name="title" at="20,16,180,48" text="中文" color="#F1EFC4" stroke="2" stroke-color="#000000CC" group="all"/>
          <group name="all"/>
          <graph name="hole" shape="ellipse" at="1,2,3,4"/>
          <view name="redPoint" of="Common/ItemRedPoint" at="196,-8" data="19" pages="state:on" page="state:open" bind="redPointTip"/>
          <list name="cells" item="Cell" gap="8" flow="grid">
            <view title="first"/>
          </list>
          <page of="state:closed,open"><set child="title" visible="false" at="1,2,30,40"/></page>
          <transition name="enter" bind="enter">
            <track child="bg" of="alpha" keys="0:0 200:1" ease="3"/>
            <track of="place" keys="0:-,40 200:0"/>
            <track child="redPoint" of="transition"><key at="100" value="blink" times="-1"/></track>
            <label name="mid" at="100"/>
          </transition>
        </component>
        """;

    [Fact]
    public void WhatTheFileSaysIsTheSameAfterPacking()
    {
        var errors = new List<LayoutError>();
        ComponentFile file = LayoutReader.readComponent(sample, "content/ui/Common/Close@big.xml", errors);
        Assert.Empty(errors);

        var package = new PackageLayout { name = "Common", id = "vlaxsuu6", dependencies = { "Other" } };
        package.items.Add(new ItemLayout { id = "fo5fa", name = file.layout.name, component = file.layout });
        byte[] bytes = PackageBytes.write(package, address => address.Replace("ui://Common/", "ui://vlaxsuu6"));
        PackageLayout read = PackageBytes.read(bytes);
        Assert.Equal("Other", Assert.Single(read.dependencies));

        ComponentLayout c = read.items[0].component!;
        Assert.Equal(("Close@big", ComponentKind.Button, ButtonMode.Check, 220f, 3), (c.name, c.kind, c.mode, c.width, c.mask));
        Assert.Equal((1, "ui://vlaxsuu6ui_tap"), (c.controllers[1].start, c.sound));
        Assert.Equal("ui://vlaxsuu6plate", ((ImageLayout)c.children[0]).file);
        Assert.Equal(Follow.Width | Follow.Bottom, c.children[0].follow);
        var title = (TextLayout)c.children[1];
        Assert.Equal(("中文", 0xF1EFC4FFu, 0xCCu, 2), (title.text, title.color, title.strokeColor, title.group));
        var view = (ViewLayout)c.children[4];
        Assert.Equal(("ui://vlaxsuu6ItemRedPoint", "19", 1, 1, 100f), (view.of, view.data, view.controller, view.page, view.max));
        ViewLayout row = Assert.Single(((ListLayout)c.children[5]).rows);
        Assert.Equal(("ui://vlaxsuu6Cell", "first"), (row.of, row.title));
        Assert.Equal(2, c.pages.Count);
        Assert.Equal(new[] { Property.Place, Property.Size, Property.Visible }, c.pages[1].sets.Select(s => s.of));
        TransitionLayout enter = c.transitions[0];
        Assert.Equal((200, 1f, 3), (enter.tracks[0].keys[1].at, enter.tracks[0].keys[1].value.x, enter.tracks[0].ease));
        Assert.True(float.IsNaN(enter.tracks[1].keys[0].value.x));
        Assert.Equal(("blink", -1f), (enter.tracks[2].keys[0].value.text, enter.tracks[2].keys[0].value.x));

        Assert.Equal(bytes, PackageBytes.write(read, address => address));
        bytes[^1] ^= 1;
        Assert.Throws<InvalidDataException>(() => PackageBytes.read(bytes));
    }

    [Theory]
    [InlineData("<text name='a' colour='#fff'/>", "has no attribute \"colour\"")]
    [InlineData("<picture/>", "can't hold <picture>")]
    [InlineData("<text color='red'/>", "\"red\" is no colour")]
    [InlineData("<text fit='tight'/>", "\"tight\" is none of: wrap, grow, height, shrink")]
    [InlineData("<text at='1,2,3'/>", "neither two numbers nor four")]
    [InlineData("<text group='x'/>", "no child is named \"x\"")]
    [InlineData("<text name='x' group='x'/>", "\"x\" is no group")]
    [InlineData("<page of='state:gone'/>", "has no page \"gone\"")]
    [InlineData("<transition><track of='alpha'/></transition>", "a track needs keys")]
    [InlineData("<transition><track of='transition'><key value='gone'/></track></transition>", "no transition \"gone\"")]
    [InlineData("<text name='a' bind='a'/><image name='b' bind='a'/>", "a second field \"a\"")]
    [InlineData("<text bind='a'/>", "the field \"a\" needs a name too")]
    [InlineData("<text>", "start tag")]
    public void MistakesAreReportedAtTheirPlace(string inside, string message)
    {
        var errors = new List<LayoutError>();
        LayoutReader.readComponent("<component id='a'>\n<controller name='state' pages='on'/>\n" + inside + "</component>", "ui/P/C.xml", errors);
        LayoutError error = Assert.Single(errors);
        Assert.Contains(message, error.ToString());
        Assert.StartsWith("ui/P/C.xml(3,", error.ToString());
    }
}
