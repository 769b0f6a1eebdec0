using System.Numerics;
using Tarlo.Layout;
using Point = Tarlo.Host.Vector2;
using Rect = Tarlo.Host.Rect;

namespace Tarlo.Toolkit;

/// <summary>Anything that has a place on the screen. Setters of a disposed object do nothing: late tweens, timers and loads reach them.</summary>
public class UIObject : IDisposable
{
    private float _x, _y, _width, _height, _scaleX = 1, _scaleY = 1, _rotation, _alpha = 1;
    private bool _visible = true, _greyed;
    private int _sortingOrder;
    private uint _color = 0xFFFFFFFF;
    private string _text = "", _icon = "";
    private List<PageValues>? _pageValues;

    public string name = "";

    public Component? parent { get; internal set; }

    /// <summary>The package item that it was built from.</summary>
    public ItemLayout? item { get; internal set; }

    /// <summary>A text for the game's code, from the parent's layout or the component's own.</summary>
    public string data = "";

    /// <summary>Kept for callers; nothing is drawn by it.</summary>
    public float z;

    public bool touchable = true;
    public BlendMode blendMode;
    /// <summary>-1 is grey, 0 as it is.</summary>
    public float saturation;

    public bool isDisposed { get; private set; }

    /// <summary>After a change of x or y.</summary>
    public event Action? positionChanged;

    /// <summary>After a change of width or height.</summary>
    public event Action? sizeChanged;

    public readonly EventSlot onTouchBegin = new(), onTouchMove = new(), onTouchEnd = new(), onClick = new();

    /// <summary>Makes this the only click handler.</summary>
    public void setClick(Action<EventContext>? handler) => onClick.set(handler);

    public float x { get => _x; set => setXY(value, _y); }
    public float y { get => _y; set => setXY(_x, value); }
    public float width { get => _width; set => setSize(value, _height); }
    public float height { get => _height; set => setSize(_width, value); }
    public float scaleX { get => _scaleX; set => setScale(value, _scaleY); }
    public float scaleY { get => _scaleY; set => setScale(_scaleX, value); }

    /// <summary>A button's press effect, apart from the scale that code sets.</summary>
    internal float pressScale { get; set; } = 1;

    public float pivotX { get; private set; }
    public float pivotY { get; private set; }
    /// <summary>x and y are those of the pivot, not of the left upper corner.</summary>
    public bool isPivotAnchor { get; private set; }

    /// <summary>How far transitions of its own have moved it from where it lies; a place set by anybody else is where it lies from then on.</summary>
    private Vector2 _displacement;

    /// <summary>Moves it away from where it lies, in place of the earlier displacement.</summary>
    internal void displace(float dx, float dy)
    {
        var displacement = new Vector2(float.IsNaN(dx) ? _displacement.X : dx, float.IsNaN(dy) ? _displacement.Y : dy);
        Vector2 place = new Vector2(_x, _y) - _displacement + displacement;
        setXY(place.X, place.Y);
        _displacement = displacement;
    }

    public void setXY(float x, float y)
    {
        _displacement = Vector2.Zero;
        if (isDisposed || (x == _x && y == _y))
            return;
        _x = x;
        _y = y;
        keep(Property.Place);
        positionChanged?.Invoke();
    }

    public virtual void setSize(float width, float height)
    {
        if (isDisposed || (width == _width && height == _height))
            return;
        _width = width;
        _height = height;
        keep(Property.Size);
        onSizeChanged();
        parent?.childChanged();
        sizeChanged?.Invoke();
    }

    protected virtual void onSizeChanged() { }

    public void setScale(float x, float y)
    {
        if (isDisposed)
            return;
        _scaleX = x;
        _scaleY = y;
        keep(Property.Scale);
    }

    public void setPivot(float x, float y, bool asAnchor = false)
    {
        pivotX = x;
        pivotY = y;
        isPivotAnchor = asAnchor;
    }

    /// <summary>Degrees, clockwise.</summary>
    public float rotation { get => _rotation; set => set(ref _rotation, value, Property.Rotation); }

    public float alpha { get => _alpha; set => set(ref _alpha, value, Property.Alpha); }

    public uint color { get => _color; set => set(ref _color, value, Property.Color); }

    public virtual string text { get => _text; set => set(ref _text, value ?? "", Property.Text); }

    /// <summary>The address of its picture, for kinds that have one.</summary>
    public virtual string icon { get => _icon; set => set(ref _icon, value ?? "", Property.Icon); }

    /// <summary>Drawn without colour; still answers taps.</summary>
    public bool greyed { get => _greyed; set => set(ref _greyed, value, Property.Greyed); }

    /// <summary>Off is greyed and untouchable.</summary>
    public bool enabled
    {
        get => !greyed && touchable;
        set
        {
            greyed = !value;
            touchable = value;
        }
    }

    public bool visible
    {
        get => _visible;
        set
        {
            if (isDisposed || value == _visible)
                return;
            _visible = value;
            parent?.childChanged();
        }
    }

    /// <summary>The number of controllers on whose page it is hidden, apart from <see cref="visible"/>.</summary>
    internal int hiddenBy { get; set; }

    internal Group? group { get; set; }

    /// <summary>What it does when its parent gets another size.</summary>
    internal Follow follows { get; set; }

    internal void follow(float dx, float dy)
    {
        if (follows == Follow.None)
            return;
        float moveX = follows.HasFlag(Follow.Right) ? dx : follows.HasFlag(Follow.Center) ? dx / 2 : 0;
        float moveY = follows.HasFlag(Follow.Bottom) ? dy : follows.HasFlag(Follow.Middle) ? dy / 2 : 0;
        setSize(_width + (follows.HasFlag(Follow.Width) ? dx : 0), _height + (follows.HasFlag(Follow.Height) ? dy : 0));
        setXY(_x + moveX, _y + moveY);
    }

    /// <summary>Whether it is drawn and touched inside its parent.</summary>
    public bool isShown => _visible && hiddenBy == 0 && (group == null || group.isShown);

    /// <summary>Whether touches inside its parent reach it: its groups must let them, too.</summary>
    internal bool isTouchable => touchable && (group == null || group.isTouchable);

    /// <summary>It and all above it are there and shown.</summary>
    public bool isOnStage => this == Stage.root || isShown && parent is { isOnStage: true };

    /// <summary>Higher ones are drawn in front of lower ones, whatever their child order.</summary>
    public int sortingOrder
    {
        get => _sortingOrder;
        set
        {
            if (isDisposed || _sortingOrder == value)
                return;
            _sortingOrder = value;
            parent?.orderChanged();
        }
    }

    /// <summary>The place among the parent's children; setting it moves the object there.</summary>
    public int index
    {
        get => parent?.getChildIndex(this) ?? -1;
        set => parent?.setChildIndex(this, value);
    }

    public void toTop() => parent?.setChildIndex(this, parent.numChildren - 1);

    public void removeFromParent() => parent?.removeChild(this);

    public void center() => setXY(((parent?.width ?? 0) - _width) / 2, ((parent?.height ?? 0) - _height) / 2);

    /// <summary>From own coordinates to those of the root.</summary>
    public Point localToRoot(Point point) => toPoint(toRoot(new Vector2(point.x, point.y)));

    public Point rootToLocal(Point point) => toPoint(fromRoot(new Vector2(point.x, point.y)));

    /// <summary>From own coordinates to another object's.</summary>
    public Point transformPoint(Point point, UIObject target) => target.rootToLocal(localToRoot(point));

    /// <summary>The smallest upright rectangle around an own one, in another object's coordinates.</summary>
    public Rect transformRect(Rect rect, UIObject target)
    {
        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        foreach (Vector2 corner in (ReadOnlySpan<Vector2>)[new(rect.x, rect.y), new(rect.xMax, rect.y), new(rect.x, rect.yMax), new(rect.xMax, rect.yMax)])
        {
            Vector2 there = target.fromRoot(toRoot(corner));
            least = Vector2.Min(least, there);
            most = Vector2.Max(most, there);
        }
        return new Rect(least.X, least.Y, most.X - least.X, most.Y - least.Y);
    }

    internal Vector2 toRoot(Vector2 point) => Vector2.Transform(point, rootMatrix);

    internal Vector2 fromRoot(Vector2 point) => Matrix3x2.Invert(rootMatrix, out Matrix3x2 inverse) ? Vector2.Transform(point, inverse) : default;

    private static Point toPoint(Vector2 point) => new(point.X, point.Y);

    /// <summary>From own coordinates to the parent's.</summary>
    public Matrix3x2 matrix
    {
        get
        {
            float px = pivotX * _width, py = pivotY * _height;
            Matrix3x2 own = Matrix3x2.CreateTranslation(-px, -py)
                * Matrix3x2.CreateScale(_scaleX, _scaleY)
                * Matrix3x2.CreateRotation(_rotation * MathF.PI / 180);
            // A press shrinks it about its middle, whatever it turns about.
            if (pressScale != 1)
                own = Matrix3x2.CreateScale(pressScale, new System.Numerics.Vector2(_width / 2, _height / 2)) * own;
            return own * (isPivotAnchor ? Matrix3x2.CreateTranslation(_x, _y) : Matrix3x2.CreateTranslation(_x + px, _y + py));
        }
    }

    internal Matrix3x2 rootMatrix => parent == null ? Matrix3x2.Identity : matrix * parent.contentMatrix * parent.rootMatrix;

    // ---- drawing and touch ----

    /// <summary>Draws it in its own coordinates.</summary>
    internal virtual void draw(DrawList list, in DrawState state) { }

    /// <summary>Asks for the pictures in it. Otherwise a picture is asked for when it is first drawn, and what was hidden appears without them.</summary>
    public void loadPictures() => eachPicture(static picture => _ = picture.texture);

    /// <summary>Goes over the package pictures in it, whether they can be seen or not.</summary>
    internal virtual void eachPicture(Action<PackageItem> use) { }

    /// <summary>Whether a finger on its area finds it. Pictures and texts let it through until they have a handler.</summary>
    internal virtual bool catchesTouch => !onClick.isEmpty || !onTouchBegin.isEmpty || !onTouchEnd.isEmpty || !onTouchMove.isEmpty;

    /// <summary>The foremost object under a point in own coordinates.</summary>
    internal virtual UIObject? hit(Vector2 point) => catchesTouch && isInside(point) ? this : null;

    protected bool isInside(Vector2 point) => point.X >= 0 && point.Y >= 0 && point.X < _width && point.Y < _height;

    /// <summary>What a button or link does with a touch, whatever handlers code has set.</summary>
    internal virtual void pressed(EventContext context) { }

    internal virtual void released() { }

    /// <summary>Before the click handlers.</summary>
    internal virtual void tapped(EventContext context)
    {
        if (!onClick.isEmpty || parent is ListView { onClickItem.isEmpty: false })
            Stage.soundTap(Stage.pressSound);
    }

    /// <summary>Clicks count for it as a whole: press and release may lie on different children.</summary>
    internal virtual bool isClickTarget => !onClick.isEmpty || parent is ListView;

    // ---- building ----

    /// <summary>The parent's data, before the place and size that stand in it are applied.</summary>
    public virtual void Setup_BeforeAdd(ChildLayout data, int position) { }

    /// <summary>The last step of building a child: the parent's data is complete.</summary>
    public virtual void Setup_AfterAdd(ChildLayout data, int position) { }

    /// <summary>Applies what every child's layout has.</summary>
    internal void apply(ChildLayout layout)
    {
        if (layout.width != 0 || layout.height != 0)
            setSize(layout.width, layout.height);
        if (layout.pivotX != 0 || layout.pivotY != 0)
            setPivot(layout.pivotX, layout.pivotY, layout.anchor);
        setXY(layout.x, layout.y);
        setScale(layout.scaleX, layout.scaleY);
        rotation = layout.rotation;
        alpha = layout.alpha;
        visible = layout.visible;
        touchable = layout.touchable;
        greyed = layout.greyed;
        blendMode = layout.blend;
        follows = layout.follow;
        if (layout.data != "")
            data = layout.data;
    }

    // ---- pages ----

    internal void addPageValues(PageValues values) => (_pageValues ??= []).Add(values);

    /// <summary>A transition sets values now: they pass, and the pages keep theirs.</summary>
    internal static bool isAnimating;

    /// <summary>A value set by code becomes that of the page which is shown.</summary>
    protected void keep(Property property)
    {
        if (_pageValues == null || isAnimating)
            return;
        foreach (PageValues values in _pageValues)
            if (values.property == property)
                values.keep();
    }

    private void set<T>(ref T field, T value, Property property)
    {
        if (isDisposed)
            return;
        field = value;
        keep(property);
    }

    /// <summary>The value of a property as pages and transitions know it.</summary>
    internal PropertyValue getValue(Property property) => property switch
    {
        Property.Place => new() { x = _x, y = _y },
        Property.Size => new() { x = _width, y = _height },
        Property.Scale => new() { x = _scaleX, y = _scaleY },
        Property.Rotation => new() { x = _rotation },
        Property.Alpha => new() { x = _alpha },
        Property.Color => new() { color = _color },
        Property.Visible => new() { x = _visible ? 1 : 0 },
        Property.Greyed => new() { x = _greyed ? 1 : 0 },
        Property.Touchable => new() { x = touchable ? 1 : 0 },
        Property.Text => new() { text = text },
        Property.Icon => new() { text = icon },
        _ => default,
    };

    internal void setValue(Property property, in PropertyValue value)
    {
        switch (property)
        {
            case Property.Place: setXY(float.IsNaN(value.x) ? _x : value.x, float.IsNaN(value.y) ? _y : value.y); break;
            case Property.Size: setSize(float.IsNaN(value.x) ? _width : value.x, float.IsNaN(value.y) ? _height : value.y); break;
            case Property.Scale: setScale(value.x, value.y); break;
            case Property.Rotation: rotation = value.x; break;
            case Property.Alpha: alpha = value.x; break;
            case Property.Color: color = value.color; break;
            case Property.Visible: visible = value.x != 0; break;
            case Property.Greyed: greyed = value.x != 0; break;
            case Property.Touchable: touchable = value.x != 0; break;
            case Property.Text: text = value.text ?? ""; break;
            case Property.Icon: icon = value.text ?? ""; break;
        }
    }

    public virtual void Dispose()
    {
        if (isDisposed)
            return;
        removeFromParent();
        isDisposed = true;
        GC.SuppressFinalize(this);
    }
}
