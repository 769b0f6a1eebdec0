using System.Numerics;
using Tarlo.Layout;

namespace Tarlo.Toolkit;

/// <summary>Moves a component's content: under the finger, on after a fling, back from beyond the edge, or by code.</summary>
public sealed class ScrollPane
{
    private const float friction = 0.0035f;
    private const float bounceTime = 180;
    private const float _markWidth = 6, _leastMark = 40, _leastHidden = 12;
    private const uint _markColor = 0x4A2C5E99;

    private readonly Component _owner;
    private readonly ScrollMode _mode;
    private Vector2 _position, _speed, _from, _to;
    private float _time;
    private bool _isDragged, _isReturning;

    internal ScrollPane(Component owner, ScrollMode mode)
    {
        _owner = owner;
        _mode = mode;
    }

    /// <summary>How far the content is moved away from its beginning.</summary>
    public float x { get => _position.X; set => moveTo(new Vector2(value, _position.Y)); }

    public float y { get => _position.Y; set => moveTo(new Vector2(_position.X, value)); }

    /// <summary>0 at the beginning, 1 at the end.</summary>
    public float percY => end.Y > 0 ? Math.Clamp(_position.Y / end.Y, 0, 1) : 0;

    /// <summary>Brings a child into view.</summary>
    public void scrollToView(UIObject child) => scrollToView(new Vector2(child.x, child.y), new Vector2(child.width, child.height));

    internal void scrollToView(Vector2 place, Vector2 size)
    {
        Vector2 view = new(_owner.width, _owner.height);
        moveTo(Vector2.Max(Vector2.Min(_position, place), place + size - view));
    }

    internal bool goesVertically => _mode is ScrollMode.Vertical or ScrollMode.Both;

    internal bool goesHorizontally => _mode is ScrollMode.Horizontal or ScrollMode.Both;

    /// <summary>Whether there is anything to see in that direction; content that fits leaves the finger to the panes around it.</summary>
    internal bool canScroll(bool vertically) => vertically ? goesVertically && end.Y > 0 : goesHorizontally && end.X > 0;

    /// <summary>Stops a fling; answers whether there was a fast one.</summary>
    internal bool catchFling()
    {
        bool isFast = !_isDragged && _speed.Length() > 0.1f;
        _speed = Vector2.Zero;
        return isFast;
    }

    private Vector2 end => Vector2.Max(Vector2.Zero, _owner.contentSize - new Vector2(_owner.width, _owner.height)) * allowed;

    private Vector2 allowed => new(goesHorizontally ? 1 : 0, goesVertically ? 1 : 0);

    private void moveTo(Vector2 target)
    {
        _speed = Vector2.Zero;
        _isReturning = false;
        _position = Vector2.Clamp(target, Vector2.Zero, end);
    }

    /// <summary>The content got smaller.</summary>
    internal void keepInside() => _position = Vector2.Clamp(_position, Vector2.Zero, end);

    internal void dragStart()
    {
        _isDragged = true;
        _speed = Vector2.Zero;
        _isReturning = false;
    }

    /// <summary>The finger moved; beyond the edge the content follows half as far.</summary>
    internal void drag(Vector2 move, float milliseconds)
    {
        move *= -allowed;
        Vector2 inside = Vector2.Clamp(_position, Vector2.Zero, end);
        _position += new Vector2(inside.X == _position.X ? move.X : move.X / 2, inside.Y == _position.Y ? move.Y : move.Y / 2);
        _speed = Vector2.Lerp(_speed, move / Math.Max(1, milliseconds), 0.5f);
    }

    internal void dragEnd() => _isDragged = false;

    internal void wheel(float steps) => moveTo(_position - new Vector2(goesVertically ? 0 : steps * 90, goesVertically ? steps * 90 : 0));

    /// <summary>A bar at the edge tells that there is more than can be seen, and where one is.</summary>
    internal void drawMark(DrawList list, in DrawState state)
    {
        Vector2 view = new(_owner.width, _owner.height), hidden = end;
        if (hidden.Y > _leastHidden)
        {
            float length = Math.Max(_leastMark, view.Y * view.Y / (view.Y + hidden.Y));
            drawBar(list, state, new Vector2(view.X - _markWidth, (view.Y - length) * percY), new Vector2(_markWidth, length));
        }
        if (hidden.X > _leastHidden)
        {
            float length = Math.Max(_leastMark, view.X * view.X / (view.X + hidden.X));
            drawBar(list, state, new Vector2((view.X - length) * Math.Clamp(_position.X / hidden.X, 0, 1), view.Y - _markWidth), new Vector2(length, _markWidth));
        }
    }

    private static void drawBar(DrawList list, in DrawState state, Vector2 place, Vector2 size)
    {
        const float cut = _markWidth / 3;
        Vector2 far = place + size;
        ReadOnlySpan<Vector2> outline =
        [
            new(place.X + cut, place.Y), new(far.X - cut, place.Y), new(far.X, place.Y + cut), new(far.X, far.Y - cut),
            new(far.X - cut, far.Y), new(place.X + cut, far.Y), new(place.X, far.Y - cut), new(place.X, place.Y + cut),
        ];
        ShapeMesh.fill(list, state, BlendMode.Normal, outline, _markColor);
    }

    internal void step(float milliseconds)
    {
        if (_isDragged)
        {
            // A finger that rests takes the speed out of the fling.
            _speed *= MathF.Exp(-milliseconds * 0.01f);
            return;
        }
        if (_isReturning)
        {
            _time = Math.Min(_time + milliseconds, bounceTime);
            _position = Vector2.Lerp(_from, _to, Ease.easeOutCubic(_time, 0, 1, bounceTime));
            _isReturning = _time < bounceTime;
            return;
        }
        if (_speed != Vector2.Zero)
        {
            _position += _speed * milliseconds;
            _speed *= MathF.Exp(-milliseconds * friction);
            if (_speed.LengthSquared() < 0.0004f)
                _speed = Vector2.Zero;
        }
        Vector2 inside = Vector2.Clamp(_position, Vector2.Zero, end);
        if (inside == _position)
            return;
        // Beyond the edge: fast content runs out quickly, then it comes back.
        _speed *= MathF.Exp(-milliseconds * 0.03f);
        if (_speed.Length() < 0.2f)
        {
            _speed = Vector2.Zero;
            (_from, _to, _time, _isReturning) = (_position, inside, 0, true);
        }
    }
}
