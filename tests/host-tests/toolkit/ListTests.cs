using Tarlo.Toolkit;

namespace Tarlo.Tests;

public class ListTests : ToolkitTest
{
    private ListView list(string attributes)
    {
        add("Cell", "<component id='cell' kind='label' size='50,40'><text name='title' at='0,0,50,40'/></component>");
        var c = show<Component>($"<component id='a' size='200,200'><list name='list' item='Cell' at='0,0,200,200' {attributes}/></component>");
        return (ListView)c.getChild("list")!;
    }

    [Theory]
    [InlineData("gap='5'", "0,0 0,45 0,90")]
    [InlineData("flow='row' gap='5'", "0,0 55,0 110,0")]
    [InlineData("flow='grid' line='2' gap='10' margin='3,4,0,0'", "3,4 63,4 3,54")]
    [InlineData("flow='row' align='right' align-y='bottom'", "50,160 100,160 150,160")]
    [InlineData("flow='grid' line='2' align='center'", "50,0 100,0 75,40")]
    public void PlacesItsCells(string attributes, string places)
    {
        ListView cells = list(attributes);
        cells.numItems = 3;
        Assert.Equal(places, string.Join(" ", cells.children.Select(c => $"{c.x},{c.y}")));
    }

    [Fact]
    public void SurplusCellsRestAndComeBackAsTheSameObjects()
    {
        ListView cells = list("");
        var rendered = new List<int>();
        cells.itemRenderer = (index, _) => rendered.Add(index);
        cells.numItems = 3;
        UIObject last = cells.getChildAt(2)!;
        cells.numItems = 1;
        cells.numItems = 3;
        Assert.Same(last, cells.getChildAt(2));
        Assert.Equal([0, 1, 2, 0, 0, 1, 2], rendered);
        cells.numItems = 0;
        cells.Dispose();
        Assert.True(last.isDisposed);
    }

    [Fact]
    public void AFoldedCellLeavesNoGapAndTheListFitsItsCells()
    {
        ListView cells = list("fold='true'");
        cells.numItems = 3;
        cells.getChildAt(1)!.visible = false;
        cells.resizeToFit();
        Assert.Equal((40f, 80f), (cells.getChildAt(2)!.y, cells.height));
    }

    [Fact]
    public void AListThatStandsInTheMiddleFitsItsCellsToo()
    {
        ListView cells = list("align-y='middle'");
        cells.numItems = 1;
        float height = cells.getChildAt(0)!.height;
        Assert.True(cells.height > height);
        cells.resizeToFit();
        Assert.Equal(height, cells.height);
    }

    [Fact]
    public void AVirtualListHasOnlyTheCellsInViewAndRendersThemAgain()
    {
        ListView cells = list("");
        var built = new HashSet<UIObject>();
        cells.itemRenderer = (index, cell) =>
        {
            cell.text = index.ToString();
            built.Add(cell);
        };
        cells.setVirtual();
        cells.numItems = 300;
        Assert.InRange(cells.numChildren, 5, 6);
        cells.scrollToView(299);
        Assert.InRange(cells.numChildren, 5, 6);
        Assert.Contains(cells.children, c => c.text == "299");
        Assert.InRange(built.Count, 5, 6);
        Assert.Equal(299, cells.itemIndexOf(cells.children.First(c => c.text == "299")));
        Assert.Equal(1, cells.scrollPane!.percY);
        cells.numItems = 2;
        Assert.Equal(["0", "1"], cells.children.Select(c => c.text).Order());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheFirstAndLastCellBringTheMarginIntoView(bool isVirtual)
    {
        ListView cells = list("scroll='vertical' margin='0,24,0,10'");
        if (isVirtual)
            cells.setVirtual();
        cells.numItems = 20;
        cells.scrollToView(19);
        Assert.Equal(1, cells.scrollPane!.percY);
        cells.scrollToView(0);
        Assert.Equal(0, cells.scrollPane.y);
    }

    [Fact]
    public void AMistakeInOneCellLeavesTheOthersFilled()
    {
        ListView cells = list("");
        cells.itemRenderer = (index, cell) => cell.text = index == 1 ? throw new InvalidOperationException("spoilt cell") : index.ToString();
        cells.numItems = 3;
        cells.setVirtual();
        cells.numItems = 3;
        Assert.Equal(["0", "2"], cells.children.Select(c => c.text).Where(t => t != ""));
        expectErrors("spoilt cell");
    }

    [Fact]
    public void AFingerCatchesAFlyingListWithoutAClick()
    {
        ListView cells = list("scroll='vertical'");
        cells.numItems = 50;
        int clicks = 0;
        cells.onClickItem.set(_ => clicks++);
        Hand.drag(cells, 0, -90, 3);
        step(2);
        tap();
        float caught = cells.scrollPane!.y;
        step(20);
        Assert.Equal((caught, 0), (cells.scrollPane.y, clicks));
        tap();
        Assert.Equal(1, clicks);

        static void tap()
        {
            Stage.touchBegin(0, 25, 100);
            Stage.touchEnd(0, 25, 100);
        }
    }

    [Fact]
    public void AListWithoutMoreToShowLeavesTheFingerToTheOneAroundIt()
    {
        add("Cell", "<component id='cell' size='200,50'/>");
        add("Inner", "<component id='inner' size='200,150'><list name='inner' item='Cell' at='0,0,200,150' scroll='vertical'><view/><view/></list></component>");
        var c = show<Component>("<component id='a' size='200,200'><list name='outer' item='Inner' at='0,0,200,200' scroll='vertical'><view/><view/><view/></list></component>");
        var outer = (ListView)c.getChild("outer")!;
        Hand.drag(outer, 0, -100);
        Assert.True(outer.scrollPane!.y > 50);
    }

    [Fact]
    public void AFlingRunsOnAndComesBackFromBeyondTheEdge()
    {
        ListView cells = list("scroll='vertical'");
        cells.numItems = 50;
        Hand.drag(cells, 0, -90, 3);
        float released = cells.scrollPane!.y;
        step(20);
        Assert.True(cells.scrollPane.y > released + 50);
        cells.scrollPane.y = 0;
        Hand.drag(cells, 0, 90, 3);
        Assert.True(cells.scrollPane.y < 0);
        step(200);
        Assert.Equal(0, cells.scrollPane.y, 1);
    }
}
