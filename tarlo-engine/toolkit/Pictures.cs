using Tarlo.Layout;

namespace Tarlo.Toolkit;

/// <summary>A picture of a package.</summary>
public class Image : UIObject
{
    float _fillAmount = 1;

    public FillMethod fillMethod;

    /// <summary>The filled part from 0 to 1; what isn't a number counts as 0.</summary>
    public float fillAmount { get => _fillAmount; set => _fillAmount = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1); }

    public override void Setup_BeforeAdd(ComponentLayout data, int position)
    {
        var layout = (ImageLayout)data.children[position];
        color = layout.color;
        fillMethod = layout.fill;
        fillAmount = layout.amount;
    }
}

/// <summary>A place for pictures that code chooses.</summary>
public class Loader : Image
{
    string _url = "";

    /// <summary>A package picture's address, or anything that <see cref="LoadExternal"/> understands.</summary>
    public virtual string url
    {
        get => _url;
        set
        {
            if (isDisposed || value == _url)
                return;
            _url = value ?? "";
        }
    }

    public override string icon { get => url; set => url = value; }

    public override void Setup_BeforeAdd(ComponentLayout data, int position)
    {
        base.Setup_BeforeAdd(data, position);
        url = ((LoaderLayout)data.children[position]).file;
    }
}

/// <summary>A plain shape, or a touch area.</summary>
public sealed class Graph : UIObject { }

/// <summary>Shows a scene object inside the tree.</summary>
public sealed class NativeHolder : UIObject { }
