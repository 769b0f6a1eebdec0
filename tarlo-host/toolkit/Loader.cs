using System.Numerics;
using Tarlo.Layout;
using Texture = Tarlo.Host.Texture;

namespace Tarlo.Toolkit;

/// <summary>A place for pictures that code chooses.</summary>
public class Loader : Image
{
    private string _url = "";
    private Texture? _external;

    public FitMode fit;
    public AlignX align;
    public AlignY alignY;

    /// <summary>The nine-grid of an external picture: left, top, right, bottom insets.</summary>
    public Vector4 grid;

    /// <summary>An external picture repeats instead of stretching.</summary>
    public bool tile;

    /// <summary>The external picture that is shown.</summary>
    public Texture? texture => _external;

    /// <summary>A package picture's address, or anything that <see cref="LoadExternal"/> understands. An empty one clears at once.</summary>
    public virtual string url
    {
        get => _url;
        set
        {
            if (isDisposed || value == _url)
                return;
            clear();
            _url = value ?? "";
            onUrlChanged();
            keep(Property.Icon);
            if (_url == "")
                return;
            if (_url.StartsWith("ui://", StringComparison.Ordinal))
                showPicture(_url);
            else
                LoadExternal();
        }
    }

    public override string icon { get => url; set => url = value; }

    internal override bool catchesTouch => true;

    /// <summary>The address is another one, or none any more.</summary>
    protected virtual void onUrlChanged() { }

    /// <summary>Asks for a picture that isn't a package's; answered by <see cref="onExternalLoadSuccess"/> or <see cref="onExternalLoadFailed"/>.</summary>
    protected virtual void LoadExternal() => onExternalLoadFailed();

    /// <summary>Takes back a picture that <see cref="LoadExternal"/> had got.</summary>
    protected virtual void FreeExternal(Texture texture) { }

    protected void onExternalLoadSuccess(Texture texture)
    {
        if (isDisposed)
            return;
        _external = texture;
        if (width == 0 && height == 0 || fit == FitMode.Grow)
            setSize(texture.width, texture.height);
    }

    protected void onExternalLoadFailed() { }

    private void clear()
    {
        picture = null;
        if (_external is not { } old)
            return;
        _external = null;
        FreeExternal(old);
    }

    public override void Setup_BeforeAdd(ChildLayout data, int position)
    {
        var layout = (LoaderLayout)data;
        fit = layout.fit;
        align = layout.align;
        alignY = layout.alignY;
        if (layout.width != 0 || layout.height != 0)
            setSize(layout.width, layout.height);
        base.Setup_BeforeAdd(data, position);
    }

    internal override void draw(DrawList list, in DrawState state)
    {
        Texture? shown = _external ?? picture?.texture;
        if (shown is not { released: false })
            return;
        ItemLayout? layout = _external == null ? picture!.layout : null;
        var natural = layout == null ? new Vector2(shown.width, shown.height) : new Vector2(layout.width, layout.height);
        Vector4 insets = layout == null ? grid : new Vector4(layout.gridLeft, layout.gridTop, layout.gridRight, layout.gridBottom);
        Vector2 size = fitted(natural);
        float x = align switch { AlignX.Center => (width - size.X) / 2, AlignX.Right => width - size.X, _ => 0 };
        float y = alignY switch { AlignY.Middle => (height - size.Y) / 2, AlignY.Bottom => height - size.Y, _ => 0 };
        PictureMesh.draw(list, state, shown, blendMode, natural, insets, layout?.tile ?? tile, new Vector4(x, y, x + size.X, y + size.Y), color, fillMethod, fillAmount,
            fit == FitMode.Cover ? new Vector4(0, 0, width, height) : null);
    }

    private Vector2 fitted(Vector2 natural)
    {
        float across = width / Math.Max(1, natural.X), down = height / Math.Max(1, natural.Y);
        return fit switch
        {
            FitMode.Inside => natural * Math.Min(across, down),
            FitMode.Cover => natural * Math.Max(across, down),
            FitMode.Stretch => new Vector2(width, height),
            _ => natural,
        };
    }

    public override void Dispose()
    {
        if (isDisposed)
            return;
        base.Dispose();
        clear();
    }
}
