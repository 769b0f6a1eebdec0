using System.Numerics;
using Tarlo.Layout;

namespace Tarlo.Toolkit;

/// <summary>A picture of a package.</summary>
public class Image : UIObject
{
    private float _fillAmount = 1;

    /// <summary>The package picture that is shown.</summary>
    protected PackageItem? picture;

    /// <summary>Stands in until the next picture is loaded, so that a button's first press doesn't empty it.</summary>
    private PackageItem? _drawn;

    public FillMethod fillMethod;

    /// <summary>The filled part from 0 to 1; what isn't a number counts as 0.</summary>
    public float fillAmount { get => _fillAmount; set => _fillAmount = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1); }

    public override string icon
    {
        get => base.icon;
        set
        {
            base.icon = value;
            showPicture(value);
        }
    }

    protected void showPicture(string url)
    {
        picture = UIPackage.getItemByUrl(url);
        if (picture != null && width == 0 && height == 0)
            setSize(picture.layout.width, picture.layout.height);
    }

    public override void Setup_BeforeAdd(ChildLayout data, int position)
    {
        var layout = (ImageLayout)data;
        color = layout.color;
        fillMethod = layout.fill;
        fillAmount = layout.amount;
        icon = layout.file;
    }

    internal override void eachPicture(Action<PackageItem> use)
    {
        if (picture != null)
            use(picture);
        if (_drawn != null && _drawn != picture)
            use(_drawn);
    }

    internal override void draw(DrawList list, in DrawState state)
    {
        if (picture?.texture != null || picture == null)
            _drawn = picture;
        if (_drawn?.texture is not { released: false } texture)
            return;
        ItemLayout layout = _drawn.layout;
        PictureMesh.draw(list, state, texture, blendMode, new Vector2(layout.width, layout.height),
            new Vector4(layout.gridLeft, layout.gridTop, layout.gridRight, layout.gridBottom), layout.tile,
            new Vector4(0, 0, width, height), color, fillMethod, fillAmount);
    }
}

/// <summary>A plain shape, or a touch area.</summary>
public sealed class Graph : UIObject
{
    private GraphLayout _look = new();
    private Vector2[] _outline = [];

    internal override bool catchesTouch => true;

    /// <summary>Shows a rectangle; colours are 0xRRGGBBAA.</summary>
    public void drawRect(float width, float height, float line, uint lineColor, uint fillColor) =>
        show(new GraphLayout { line = line, lineColor = lineColor, color = fillColor }, width, height);

    public void clear() => show(new GraphLayout(), width, height);

    private void show(GraphLayout look, float width, float height)
    {
        _look = look;
        color = look.color;
        setSize(width, height);
        onSizeChanged();
    }

    public override void Setup_BeforeAdd(ChildLayout data, int position)
    {
        _look = (GraphLayout)data;
        color = _look.color;
    }

    protected override void onSizeChanged() => _outline = width > 0 && height > 0 ? Outlines.of(_look, width, height) : [];

    internal override void draw(DrawList list, in DrawState state)
    {
        ShapeMesh.fill(list, state, blendMode, _outline, color);
        ShapeMesh.line(list, state, blendMode, _outline, _look.line, _look.lineColor);
    }
}

/// <summary>What a native holder can show: effects and the like.</summary>
public interface INativeContent
{
    /// <summary>Draws around (0, 0), which is the holder's middle.</summary>
    void draw(DrawList list, in DrawState state);
}

/// <summary>Shows a scene object inside the tree, centred on the holder.</summary>
public sealed class NativeHolder : UIObject
{
    public INativeContent? content;

    internal override void draw(DrawList list, in DrawState state) =>
        content?.draw(list, new DrawState(Matrix3x2.CreateTranslation(width / 2, height / 2) * state.matrix, state.alpha, state.greyed));
}
