using System.Numerics;
using Tarlo.Layout;

namespace Tarlo.Toolkit;

/// <summary>An object that holds others, built from a package item or filled by code.</summary>
public class Component : UIObject
{
    private readonly List<UIObject> _children = [];
    private readonly List<Controller> _controllers = [];
    private readonly List<Transition> _transitions = [];
    private readonly List<UIObject> _drawOrder = [];
    private PackageItem?[] _ready = [];
    private bool _isOrderKnown;
    private float _builtWidth, _builtHeight;

    /// <summary>Catches touches over its whole area; otherwise lets them through where no touchable child lies.</summary>
    public bool opaque = true;

    /// <summary>No handler in it runs, though it is still hit: for views that are closing. A touch already begun gets its end.</summary>
    public bool inert;

    /// <summary>Cuts off what leaves its area.</summary>
    public bool clip;

    /// <summary>Lets the drawing merge neighbours; nothing visible depends on it.</summary>
    public bool fairyBatching;

    /// <summary>The child whose shape masks the others.</summary>
    public UIObject? mask;

    public bool maskInverted;

    // ---- children ----

    public int numChildren => _children.Count;

    public IReadOnlyList<UIObject> children => _children;

    /// <summary>Null when there is no child with that index.</summary>
    public UIObject? getChildAt(int index) => index >= 0 && index < _children.Count ? _children[index] : null;

    public UIObject? getChild(string name) => _children.Find(child => child.name == name);

    public int getChildIndex(UIObject child) => _children.IndexOf(child);

    public UIObject addChild(UIObject child) => addChildAt(child, _children.Count);

    public UIObject addChildAt(UIObject child, int index)
    {
        if (isDisposed || child.isDisposed)
            return child;
        child.removeFromParent();
        child.parent = this;
        _children.Insert(Math.Clamp(index, 0, _children.Count), child);
        orderChanged();
        return child;
    }

    public void removeChild(UIObject child, bool dispose = false)
    {
        if (_children.Remove(child))
        {
            child.parent = null;
            orderChanged();
        }
        if (dispose)
            child.Dispose();
    }

    public void removeChildren(bool dispose = false)
    {
        foreach (UIObject child in _children.ToArray())
            removeChild(child, dispose);
    }

    public void setChildIndex(UIObject child, int index)
    {
        if (!_children.Remove(child))
            return;
        _children.Insert(Math.Clamp(index, 0, _children.Count), child);
        orderChanged();
    }

    /// <summary>For components that lay out their children.</summary>
    protected virtual void placeChildren() { }

    /// <summary>A child got another size, or was shown or hidden.</summary>
    internal virtual void childChanged() { }

    /// <summary>The order of drawing is to be worked out again.</summary>
    internal virtual void orderChanged() => _isOrderKnown = false;

    /// <summary>From the back to the front.</summary>
    private List<UIObject> drawOrder
    {
        get
        {
            if (_isOrderKnown)
                return _drawOrder;
            _isOrderKnown = true;
            _drawOrder.Clear();
            _drawOrder.AddRange(_children);
            // Insertion keeps equals in child order, and there is little to move from one frame to the next.
            for (int i = 1; i < _drawOrder.Count; i++)
                for (int k = i; k > 0 && _drawOrder[k - 1].sortingOrder > _drawOrder[k].sortingOrder; k--)
                    (_drawOrder[k - 1], _drawOrder[k]) = (_drawOrder[k], _drawOrder[k - 1]);
            return _drawOrder;
        }
    }

    // ---- scrolling ----

    /// <summary>Moves the children under the finger; null when the component doesn't scroll.</summary>
    public ScrollPane? scrollPane { get; private set; }

    /// <summary>From where a child lies to where it is seen.</summary>
    internal Matrix3x2 contentMatrix => scrollPane == null ? Matrix3x2.Identity : Matrix3x2.CreateTranslation(-scrollPane.x, -scrollPane.y);

    public void setScroll(ScrollMode mode) => scrollPane = mode == ScrollMode.None ? null : new ScrollPane(this, mode);

    /// <summary>The size of all that can be scrolled to.</summary>
    internal virtual Vector2 contentSize
    {
        get
        {
            Vector2 size = Vector2.Zero;
            foreach (UIObject child in _children)
                if (child.isShown)
                    size = Vector2.Max(size, new Vector2(child.x + child.width * Math.Abs(child.scaleX), child.y + child.height * Math.Abs(child.scaleY)));
            return size;
        }
    }

    // ---- drawing and touch ----

    internal override void draw(DrawList list, in DrawState state)
    {
        bool cuts = clip || scrollPane != null;
        Vector4 clipBefore = cuts ? list.clip(state.matrix, width, height) : default;
        if (!cuts || !list.isClippedAway)
        {
            drawContent(list, state);
            scrollPane?.drawMark(list, state);
        }
        if (cuts)
            list.restoreClip(clipBefore);
    }

    /// <summary>Loads pictures that it will show at once when their time comes, in place of those named before. They stay as long as it is on the stage.</summary>
    public void keepReady(params ReadOnlySpan<string> urls)
    {
        _ready = new PackageItem?[urls.Length];
        for (int i = 0; i < urls.Length; i++)
        {
            _ready[i] = UIPackage.getItemByUrl(urls[i]);
            _ready[i]?.whenLoaded(static _ => { });
        }
    }

    internal override void eachPicture(Action<PackageItem> use)
    {
        foreach (PackageItem? picture in _ready)
            if (picture != null)
                use(picture);
        foreach (UIObject child in _children)
            child.eachPicture(use);
    }

    private void drawContent(DrawList list, in DrawState state)
    {
        if (mask != null)
        {
            list.mask(DrawKind.MaskShape, maskInverted);
            drawChild(list, state, mask);
            list.mask(DrawKind.MaskContent, maskInverted);
        }
        List<UIObject> order = drawOrder;
        for (int i = firstSeen(order); i < order.Count; i++)
            if (order[i] != mask && order[i].isShown)
                drawChild(list, state, order[i]);
        if (mask != null)
            list.mask(DrawKind.MaskEnd);
    }

    /// <summary>Fills its parent with a ground that nothing can be seen through: what lies beneath isn't drawn.</summary>
    public bool coversAll;

    private static int firstSeen(List<UIObject> order)
    {
        for (int i = order.Count - 1; i > 0; i--)
            if (order[i] is Component { coversAll: true, isShown: true, alpha: >= 1 })
                return i;
        return 0;
    }

    private void drawChild(DrawList list, in DrawState state, UIObject child)
    {
        float alpha = state.alpha * child.alpha;
        if (alpha <= 0)
            return;
        Matrix3x2 matrix = child.matrix * contentMatrix * state.matrix;
        if (scrollPane != null && list.isOutside(matrix, child.width, child.height))
            return;
        child.draw(list, new DrawState(matrix, alpha, state.greyed || child.greyed || child.saturation <= -1));
    }

    internal override bool catchesTouch => opaque || base.catchesTouch;

    internal override UIObject? hit(Vector2 point)
    {
        bool isIn = isInside(point);
        if (!isIn && (clip || scrollPane != null))
            return null;
        if (mask != null && toChild(point, mask) is { } onMask && (onMask.X >= 0 && onMask.Y >= 0 && onMask.X < mask.width && onMask.Y < mask.height) == maskInverted)
            return null;
        List<UIObject> order = drawOrder;
        for (int i = order.Count - 1; i >= 0; i--)
        {
            UIObject child = order[i];
            if (child != mask && child.isShown && child.isTouchable && toChild(point, child) is { } inside && child.hit(inside) is { } found)
                return found;
        }
        return isIn && catchesTouch ? this : null;
    }

    private Vector2? toChild(Vector2 point, UIObject child) =>
        Matrix3x2.Invert(child.matrix * contentMatrix, out Matrix3x2 inverse) ? Vector2.Transform(point, inverse) : null;

    // ---- controllers and transitions ----

    public IReadOnlyList<Controller> controllers => _controllers;

    public Controller? getControllerAt(int index) => index >= 0 && index < _controllers.Count ? _controllers[index] : null;

    public Controller? getController(string name) => _controllers.Find(controller => controller.name == name);

    public IReadOnlyList<Transition> transitions => _transitions;

    public Transition? getTransitionAt(int index) => index >= 0 && index < _transitions.Count ? _transitions[index] : null;

    public Transition? getTransition(string name) => _transitions.Find(transition => transition.name == name);

    // ---- frames ----

    /// <summary>Once a frame while it is on the stage.</summary>
    public virtual void OnUpdate() { }

    internal void update()
    {
        scrollPane?.step(Stage.frameTime);
        placeChildren();
        Guard.run(static component => component.OnUpdate(), this);
        // The list may change under it: what has left meanwhile is skipped, what has come waits for the next frame.
        using Snapshot<UIObject> children = Snapshot<UIObject>.of(_children);
        foreach (UIObject child in children.items)
            if (child is Component { isDisposed: false } component && component.parent == this)
                component.update();
    }

    // ---- building ----

    /// <summary>Runs when children, controllers and transitions are complete; of the parent's data only the name is there.</summary>
    public virtual void ConstructFromXML(ComponentLayout xml) { }

    /// <summary>Builds the whole component. What a layout's parent says about it comes later.</summary>
    internal void construct(ComponentLayout layout)
    {
        opaque = layout.capture;
        clip = layout.clip;
        setScroll(layout.scroll);
        data = layout.data;
        setSize(layout.width, layout.height);
        setPivot(layout.pivotX, layout.pivotY, layout.anchor);
        _builtWidth = layout.width;
        _builtHeight = layout.height;

        foreach (ControllerLayout controller in layout.controllers)
            _controllers.Add(new Controller(controller.name, controller.pages, controller.start) { owner = this });
        for (int i = 0; i < layout.children.Count; i++)
            addChild(buildChild(layout.children[i], i));
        for (int i = 0; i < layout.children.Count; i++)
            if (layout.children[i].group >= 0)
                ((Group)_children[layout.children[i].group]).add(_children[i]);
        mask = getChildAt(layout.mask);
        maskInverted = layout.maskInverted;
        connectPages(layout);
        foreach (TransitionLayout transition in layout.transitions)
            _transitions.Add(new Transition(this, transition));

        constructExtension(layout);
        ConstructFromXML(layout);
    }

    /// <summary>What a button, bar or list adds before the subclass's own step.</summary>
    protected virtual void constructExtension(ComponentLayout layout) { }

    /// <summary>Builds a child and gives it what its layout in the parent says.</summary>
    protected UIObject buildChild(ChildLayout layout, int index)
    {
        UIObject child = UIFactory.createChild(layout);
        child.Setup_BeforeAdd(layout, index);
        child.apply(layout);
        if (child is Component component && layout is ViewLayout view)
        {
            component.applyParentData(view);
            if (child is Button button && view.controller >= 0)
                button.tie(_controllers[view.controller], view.page);
        }
        child.Setup_AfterAdd(layout, index);
        return child;
    }

    /// <summary>The part of the parent's data that only components have.</summary>
    internal virtual void applyParentData(ViewLayout layout)
    {
        if (layout.pages == "")
            return;
        foreach (string page in layout.pages.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            int colon = page.IndexOf(':');
            if (getController(page[..colon]) is { } controller)
                controller.selectedPage = page[(colon + 1)..];
        }
    }

    private void connectPages(ComponentLayout layout)
    {
        var all = new Dictionary<(int controller, int child, Property property), PageValues>();
        foreach (PageLayout page in layout.pages)
            foreach (SetLayout set in page.sets)
            {
                var key = (page.controller, set.child, set.of);
                if (!all.TryGetValue(key, out PageValues? values))
                    all.Add(key, values = new PageValues(_children[set.child], set.of));
                values.set(page.page, set.value);
            }
        foreach (var (key, values) in all)
        {
            _children[key.child].addPageValues(values);
            _controllers[key.controller].add(values);
        }
    }

    protected override void onSizeChanged()
    {
        float dx = width - _builtWidth, dy = height - _builtHeight;
        _builtWidth = width;
        _builtHeight = height;
        // A child's notice may change the list.
        using Snapshot<UIObject> children = Snapshot<UIObject>.of(_children);
        foreach (UIObject child in children.items)
            child.follow(dx, dy);
    }

    public override void Dispose()
    {
        if (isDisposed)
            return;
        foreach (Transition transition in _transitions)
            transition.drop();
        base.Dispose();
        foreach (UIObject child in _children.ToArray())
            child.Dispose();
        _children.Clear();
    }
}
