using Tarlo.Desktop;
using Tarlo.Host;
using TarloEngine.Native;

namespace Tarlo.Tests;

public sealed class NativeListTests : RunningSamples
{
    private const float _pitch = 140;

    /// <summary>The data in sight, with their places.</summary>
    private static Dictionary<int, Vector2> seen(GridContainer list) =>
        Enumerable.Range(0, list.gridList.Length).Where(cell => list.getGridDataIndex(cell) >= 0)
            .ToDictionary(list.getGridDataIndex, cell => list.gridList[cell].anchoredPosition);

    [Fact]
    public void AFlingPastTheEndComesBackAndSnapsToALine()
    {
        SScrollView list = NativeSamples.scrollView(place, 60).scrollView;
        hand.moveTo(165, 165);
        hand.press();
        hand.moveBy(new Vector2(0, 150), 3);
        hand.release();
        host.run(32);
        Assert.True(list.getScrollPosion > 20);
        host.run(2000);
        Assert.Equal(0, list.getScrollPosion, 2);

        hand.moveTo(165, 300);
        hand.press();
        hand.moveBy(new Vector2(0, -90), 3);
        hand.release();
        float released = list.getScrollPosion;
        host.run(2000);
        Assert.True(list.getScrollPosion < released - _pitch);
        Assert.Equal(0, list.getScrollPosion / _pitch % 1, 3);
        Assert.Equal(2 * (int)MathF.Round(-list.getScrollPosion / _pitch), seen(list).Keys.Min());
    }

    [Fact]
    public void AHandThatRestsBeforeItLetsGoFlingsNothing()
    {
        SScrollView list = NativeSamples.scrollView(place, 60, true).scrollView;
        hand.moveTo(165, 300);
        hand.press();
        hand.moveBy(new Vector2(0, -150), 3);
        host.run(100);
        float held = list.getScrollPosion;
        hand.release();
        host.run(500);
        Assert.Equal(held, list.getScrollPosion);
    }

    [Fact]
    public void AFingerThatCatchesAFlyingListClicksNothing()
    {
        UISScrollView<SampleCell> list = NativeSamples.scrollView(place, 60);
        int clicks = 0;
        list.gridForEach(cell => cell.button.click = () => clicks++);
        hand.moveTo(100, 300);
        hand.press();
        hand.moveBy(new Vector2(0, -90), 3);
        hand.release();
        hand.press();
        host.run(2000);
        hand.release();
        Assert.Equal(0, clicks);
        hand.press();
        hand.release();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void ALoopPassesItsSeamWithoutAChange()
    {
        SScrollView list = NativeSamples.scrollView(place, 5, true).scrollView;
        // What each place of the view shows; the last line is half empty.
        string[] look(float moved) => [.. Enumerable.Range(0, list.gridList.Length)
            .Where(cell => list.getGridDataIndex(cell) >= 0 && list.gridList[cell].anchoredPosition.y - moved is < 120 and > -290)
            .Select(cell => $"{list.getGridDataIndex(cell)} at {list.gridList[cell].anchoredPosition.x} {list.gridList[cell].anchoredPosition.y - moved:0}").Order()];

        // Three lines, with their gaps, then it begins anew.
        const float round = 3 * _pitch;
        for (float from = -round - 200; from < 200; from += 7)
        {
            list.setScrollPosion(from);
            string[] before = look(0);
            list.setScrollPosion(from - 1);
            Assert.Equal(before, look(1));
            list.setScrollPosion(from + round);
            Assert.Equal(before, look(0));
        }
        list.clearDataList();
        Assert.Empty(seen(list));
    }

    [Fact]
    public void ALongListHasNoMoreCellsThanAShortOne()
    {
        SScrollView list = NativeSamples.scrollView(place, 100).scrollView;
        int cells = list.gridList.Length;
        var many = new SList<int>();
        for (int i = 0; i < 10_000; i++)
            many.add(i);
        list.setDataList(many);
        list.setScrollProgress(1, true);
        Assert.Contains(9_999, seen(list).Keys);
        Assert.Equal(cells, list.gridList.Length);
        Assert.Equal(cells, list.owner.children.Count);
    }

    [Theory]
    [InlineData("g0", 0, "单元格大小不能<=0")]
    [InlineData("other", 100, "不该出现的情况")]
    public void AListWithoutAUsableModelSaysSo(string name, float size, string error)
    {
        TarloSetting.needError = false;
        SceneObject view = UIPlace.add(place, "view", 0, 0, 300, 300);
        UIPlace.add(view, name, 0, 0, size, size);
        var list = view.add(new SScrollView());
        list.init();
        list.addData("one");
        Assert.Empty(list.gridList);
        Assert.Contains(ui.log.errors, line => line.Contains(error));
    }

    [Fact]
    public void PagesTurnByHandAndByCode()
    {
        SPageView pages = NativeSamples.pageView(place, 10).pageView;
        var turned = new List<int>();
        pages.setChangePageCallBack(turned.Add);
        void swipe(float way)
        {
            hand.moveTo(240, 165);
            hand.press();
            hand.moveBy(new Vector2(way, 0), 6);
            hand.release();
            host.run(500);
        }

        Assert.Equal([0, 1, 2, 3, 4, 5], seen(pages).Keys.Where(index => index < 6).Order());
        swipe(-60);
        Assert.Empty(turned);
        swipe(-120);
        Assert.Equal([6, 7, 8, 9], seen(pages).Where(one => one.Value.x is >= 0 and < 400).Select(one => one.Key).Order());
        swipe(-120);
        pages.setNextPage(false);
        host.run(500);
        pages.setNextPage(false);
        pages.setPrevPage(true);
        Assert.Equal([1, 0, 1, 0], turned);
        Assert.Equal(0, seen(pages)[0].x, 2);

        pages.resetGridData();
        Assert.Equal(0, seen(pages)[0].x, 2);
        pages.setPage(1, true);
        pages.resetGridData();
        Assert.Equal(0, seen(pages)[6].x, 2);
        host.run(500);
        Assert.Equal(0, seen(pages)[0].x, 2);
    }

    [Fact]
    public void AShorterListTellsThePageThatIsLeft()
    {
        SPageView pages = NativeSamples.pageView(place, 18).pageView;
        pages.setPage(2, true);
        var turned = new List<int>();
        pages.setChangePageCallBack(turned.Add);
        pages.setDataList(new SList<int> { 1, 2, 3, 4, 5, 6, 7 });
        Assert.Equal((1, 1), (Assert.Single(turned), pages.page));
        pages.clearDataList();
        Assert.Equal([1, 0], turned);
    }

    [Fact]
    public void AListThatEndsWhileItFliesTellsNobody()
    {
        UISScrollView<SampleCell> list = NativeSamples.scrollView(place, 60);
        hand.moveTo(100, 300);
        hand.press();
        hand.moveBy(new Vector2(0, -90), 3);
        hand.release();
        SScrollView view = list.scrollView;
        float released = view.getScrollPosion;
        list.doDispose();
        host.run(2000);
        Assert.True(view.getScrollPosion < released - _pitch);
        Assert.Empty(ui.log.errors);
    }

    [Fact]
    public void ACellsButtonIsClickedHeldAndLetGoWhenTheListScrolls()
    {
        UISScrollView<SampleCell> list = NativeSamples.scrollView(place, 60);
        int clicked = -1, clickedCell = -1, held = 0;
        list.gridForEach(cell => cell.button.click = () => clicked = list.getGridDataIndexByGrid(cell));
        list.gridForEach(cell => cell.button.gridClick = index => clickedCell = index);
        hand.tap(list.getGrid(3)!.gameObject);
        Assert.Equal((3, 3), (clicked, clickedCell));

        list.getGrid(0)!.button.longPress = () => held++;
        hand.moveTo(90, 80);
        hand.press();
        host.run(1000);
        Assert.Equal(3, held);
        clicked = -1;
        hand.moveBy(new Vector2(0, -60), 4);
        host.run(1000);
        hand.release();
        host.run(1000);
        Assert.Equal((3, -1), (held, clicked));
    }

    [Fact]
    public void ACarouselBringsACellToItsMiddle()
    {
        UISScrollViewFake3D<SampleCell> carousel = NativeSamples.carousel(place);
        int arrived = 0;
        carousel.completeAction = () => arrived++;
        host.run(500);
        hand.moveTo(240, 100);
        hand.press();
        hand.moveBy(new Vector2(-90, 0), 4);
        hand.release();
        host.run(3000);
        Assert.Equal(1, arrived);
        RectTransform middle = carousel.scrollView.gridList[carousel.GetCurrentGridIndex()];
        Assert.Equal(228, middle.anchoredPosition.x + middle.size.x / 2, 0);
        Assert.Equal(1, middle.owner.scale.x, 1);
    }
}
