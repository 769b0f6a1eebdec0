using Tarlo.Host;
using Tarlo.Layout;

namespace Tarlo.Toolkit;

/// <summary>One thing in a loaded package.</summary>
public sealed class PackageItem(UIPackage owner, ItemLayout layout)
{
    private Asset? _asset;
    private bool _isAsked;
    private Action<Asset>? _waiting;

    public UIPackage owner { get; } = owner;
    public ItemLayout layout { get; } = layout;
    public string name => layout.name;

    /// <summary>The file's name with its extension.</summary>
    public string file => layout.file;

    public ItemKind kind => layout.kind;

    /// <summary>The package has left the memory.</summary>
    public bool isDestroyed { get; private set; }

    public string url => "ui://" + owner.id + layout.id;

    /// <summary>It isn't given back while the package is there, also when nothing shows it.</summary>
    public bool stays;

    /// <summary>When something last showed it, as <see cref="UnseenPictures"/> counts.</summary>
    internal int lastSeen;

    /// <summary>The picture or sound if it is there; nothing is asked for.</summary>
    internal Asset? loaded => _asset;

    /// <summary>The picture; null until the loader has answered, which is asked at the first look.</summary>
    public Texture? texture
    {
        get
        {
            lastSeen = UnseenPictures.look;
            if (!_isAsked && kind == ItemKind.Picture)
                ask();
            return _asset as Texture;
        }
    }

    /// <summary>Runs with the asset as soon as it is there; never, if it can't be loaded.</summary>
    public void whenLoaded(Action<Asset> use)
    {
        if (_asset != null)
        {
            use(_asset);
            return;
        }
        _waiting += use;
        if (!_isAsked)
            ask();
    }

    /// <summary>The loader's answer; without one the item stays empty.</summary>
    public void setAsset(Asset? asset)
    {
        if (asset == null)
            return;
        if (isDestroyed)
        {
            UIPackage.release(asset);
            return;
        }
        _asset = asset;
        lastSeen = UnseenPictures.look;
        _waiting?.Invoke(asset);
        _waiting = null;
    }

    private void ask()
    {
        _isAsked = true;
        owner.loader?.Invoke(name, Path.GetExtension(file), kind == ItemKind.Picture ? typeof(Texture) : typeof(SoundClip), this);
    }

    /// <summary>As if nobody had ever asked for it: the next look loads it again.</summary>
    internal void giveBack()
    {
        if (_asset == null)
            return;
        UIPackage.release(_asset);
        _asset = null;
        _isAsked = false;
    }

    internal void destroy()
    {
        if (isDestroyed)
            return;
        isDestroyed = true;
        _waiting = null;
        giveBack();
    }
}
