/*
 * Builds the sample lists: a scrolling grid, a looping set of pages and a ring of creatures. Each
 * method makes a sheet with a masked view, puts one model cell named "g0" into it, adds the scroll
 * component with its settings, and then hands the view to a wrapper through init. The action that
 * fills a cell is set before the data. SampleCell is the wrapper's side of a cell and relies on
 * the object names that model gives: "body", "icon" and "count".
 */
using Tarlo.Host;
using Tarlo.Native;
using TarloEngine.Native;

namespace Tarlo.Desktop;

/// <summary>What a cell of the samples' lists holds.</summary>
internal sealed class SampleCell : UIElement
{
    public readonly UIButton button = new() { name = "button" };
    public readonly UIImage icon = new() { name = "icon" };
    public readonly UIText count = new() { name = "count" };

    public override void init(SceneObject obj)
    {
        base.init(obj);
        UIObject[] parts = [button, icon, count];
        foreach (UIObject part in parts)
        {
            // A part without an object of its name gets the body itself. That is how the button
            // works, since model adds the Button to the body, while icon and count are children of
            // it.
            part.init(obj.find("body")!.find(part.name) ?? obj.find("body")!);
            registChild(part);
        }
    }
}

internal static partial class NativeSamples
{
    private const float _cell = 128, _gap = 12;

    /// <summary>Two columns of things; it comes to rest at whole lines.</summary>
    public static UISScrollView<SampleCell> scrollView(SceneObject parent, int count, bool isLooping = false)
    {
        // Two cells and a gap make the view 268 wide. At 306 high it shows two whole lines, and 26
        // of a third one that hints at more.
        SceneObject view = frame(parent, 330, 330, 2 * _cell + _gap, 306);
        model(view, _cell, _cell);
        view.add(new SScrollView { _rowOrColumn = 2, _loop = isLooping, _horizontalSpace = _gap, _verticalSpace = _gap, AlignGrid = true, _maxOutDistancePercent = 30 });
        var list = new UISScrollView<SampleCell>();
        list.init(view);
        list.setDataActionWithIndex(show);
        list.setDataList(numbers(count));
        return list;
    }

    /// <summary>Pages of two rows and three columns.</summary>
    public static UISPageView<SampleCell> pageView(SceneObject parent, int count)
    {
        // The view is exactly one page large: 408 by 268, with three cells across and two down.
        SceneObject view = frame(parent, 480, 330, 3 * _cell + 2 * _gap, 2 * _cell + _gap);
        model(view, _cell, _cell);
        view.add(new SPageView { _scrollType = SScrollType.Horizontal, _row = 2, _column = 3, _loop = true, _horizontalSpace = _gap, _verticalSpace = _gap, _pageSpace = 40 });
        var pages = new UISPageView<SampleCell>();
        pages.init(view);
        // This action gets the bare cell, so getGrid is needed to find the SampleCell that belongs
        // to it; the other lists hand that over directly.
        pages.setDataAction((cell, index) => show(pages.getGrid(cell)!, index));
        pages.setDataList(numbers(count));
        return pages;
    }

    /// <summary>Creatures in a ring; the one in the middle is the largest.</summary>
    public static UISScrollViewFake3D<SampleCell> carousel(SceneObject parent)
    {
        SceneObject view = frame(parent, 480, 230, 456, 190);
        // Added to the model, and before the list is set up, so that the copies carry it too.
        model(view, 146, 180, "card-frame-nature").owner.add(new SScrollViewElement3D());
        view.add(new SScrollViewFake3D { _scrollType = SScrollType.Horizontal, _loop = true, _horizontalSpace = 8, minScale = new Vector3(0.6f, 0.6f, 1) });
        var carousel = new UISScrollViewFake3D<SampleCell>();
        carousel.init(view);
        carousel.setDataActionWithIndex((cell, index) =>
        {
            cell.icon.setSprite(SamplePictures.creature(index));
            cell.count.setText("");
        });
        carousel.setDataList(numbers(7));
        carousel.SetScrollCallback();
        return carousel;
    }

    /// <summary>
    /// Fills a cell from its index alone, counting from 1 for the reader: index 0 shows "1".
    /// </summary>
    private static void show(SampleCell cell, int index)
    {
        cell.icon.setSprite(SamplePictures.thing(index));
        cell.count.setText((index + 1).ToString());
    }

    /// <summary>
    /// Each value equals its position, so an action gets the same number whether it is handed the
    /// value or the index. A count of 0 gives an empty list.
    /// </summary>
    private static TarloEngine.SList<int> numbers(int count)
    {
        var numbers = new TarloEngine.SList<int>();
        for (int i = 0; i < count; i++)
            numbers.add(i);
        return numbers;
    }

    /// <summary>A sheet with the list's view in its middle. The view itself is what fingers touch.</summary>
    private static SceneObject frame(SceneObject parent, float width, float height, float viewWidth, float viewHeight)
    {
        // Half of what is left over goes to each side: a view of 408 by 268 on a sheet of 480 by
        // 330 starts at 36 and 31.
        SceneObject view = UIPlace.add(sheet(parent, width, height), "view", (width - viewWidth) / 2, (height - viewHeight) / 2, viewWidth, viewHeight);
        view.add(new Image { color = Color.white with { a = 0 } });
        view.add(new RectMask());
        return view;
    }

    /// <summary>The cell that all others are copies of.</summary>
    private static RectTransform model(SceneObject view, float width, float height, string ground = "panel-well")
    {
        SceneObject cell = UIPlace.add(view, "g0", 0, 0, width, height);
        // The button shrinks about its middle, whatever the cell's own corner is.
        SceneObject body = UIPlace.centred(cell, "body", 0, 0, width, height);
        picture(body, ground);
        body.add(new Button());
        // An eighth of the cell stays free on each side: in a cell of 128 the icon starts at 16
        // and is 96 large.
        UIPlace.centred(body, "icon", width * 0.125f, height * 0.125f, width * 0.75f, height * 0.75f).add(new Image());
        // Measured from the lower edge, so that it fits cells of any height: 44 up and 36 high
        // leaves 8 below, and 12 stay free on the right.
        label(UIPlace.add(body, "count", 8, height - 44, width - 20, 36), "", 28, Color.white, _ink, Layout.AlignX.Right);
        return cell.get<RectTransform>()!;
    }
}
