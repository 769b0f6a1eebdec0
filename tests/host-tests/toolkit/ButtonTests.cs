using Tarlo.Toolkit;

namespace Tarlo.Tests;

public class ButtonTests : ToolkitTest
{
    private const string check = "<component id='a' kind='button' mode='check' size='100,50'><controller name='button'/><text name='title'/></component>";

    [Fact]
    public void ATapSwitchesBeforeTheClickIsReportedAndCodeDoesNotNotify()
    {
        var button = show<Button>(check);
        var log = new List<string>();
        button.onChanged.add(_ => { log.Add("changed " + button.selected); });
        button.setClick(_ => log.Add("click " + button.selected));
        Hand.tap(button);
        button.selected = false;
        Assert.Equal(["changed True", "click True"], log);
    }

    [Fact]
    public void TheStatePageFollowsPressAndSelection()
    {
        var button = show<Button>(check);
        Controller state = button.getController("button")!;
        var pages = new List<int>();
        state.onChanged.add(_ => pages.Add(state.selectedIndex));
        Hand.tap(button);
        Hand.tap(button);
        Assert.Equal([1, 3, 1, 0], pages);
    }

    [Fact]
    public void AButtonTiedToAPageFollowsItAndSwitchesIt()
    {
        add("Tab", "<component id='tab' kind='button' mode='radio' size='100,50'><controller name='button'/></component>");
        var c = show<Component>("<component id='a' size='300,100'><controller name='tab' pages='one,two'/>"
            + "<view name='first' of='Tab' at='0,0' page='tab:one'/><view name='second' of='Tab' at='100,0' page='tab:two'/></component>");
        var second = (Button)c.getChild("second")!;
        Assert.True(((Button)c.getChild("first")!).selected);
        string? pageInClick = null;
        second.setClick(_ => pageInClick = c.getController("tab")!.selectedPage);
        Hand.tap(second);
        Assert.Equal("two", pageInClick);
        Assert.False(((Button)c.getChild("first")!).selected);
        c.getController("tab")!.selectedIndex = 0;
        Assert.False(second.selected);
    }

    [Fact]
    public void AGreyedButtonStillAnswersADisabledOneDoesNot()
    {
        var button = show<Button>(check);
        int clicks = 0;
        button.setClick(_ => clicks++);
        button.greyed = true;
        Hand.tap(button);
        button.enabled = false;
        Hand.tap(button);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void ABarShowsItsShareAndASliderTakesTheFinger()
    {
        add("Slide", "<component id='s' kind='slider' size='220,40' title='value-and-max'><graph name='bar' at='0,0,220,40'/><graph name='grip' at='0,0,20,40'/><text name='title'/></component>");
        var c = show<Component>("<component id='a' size='300,100'><view name='s' of='Slide' at='0,0' value='25' max='50'/></component>");
        var slider = (Slider)c.getChild("s")!;
        Assert.Equal((110f, 100f, "25/50"), (slider.getChild("bar")!.width, slider.getChild("grip")!.x, slider.getChild("title")!.text));
        int changes = 0;
        slider.onChanged.add(_ => changes++);
        slider.value = 10;
        Stage.touchBegin(0, 10, 20);
        Stage.touchMove(0, 210, 20);
        Stage.touchEnd(0, 210, 20);
        Assert.Equal((50d, 2), (slider.value, changes));
    }
}
