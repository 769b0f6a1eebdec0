/*
 * Wraps the loader components as interface elements, so that code which deals in UIObject can load
 * images, raw images and skeletons. init takes the loader from the object and sets it up at once
 * instead of waiting for its start; the rest is passed through to it. The members therefore work
 * only between init and dispose, which merely drops the reference.
 */
using Tarlo.Host;
using Tarlo.Native;

namespace TarloEngine.Native;

/// <summary>An element that stands for a loader.</summary>
public abstract class UILoader<L, T> : UIObject where L : ResourceLoader<T> where T : SceneComponent
{
    protected L loader { get; private set; } = null!;

    public override void init(SceneObject obj)
    {
        base.init(obj);
        loader = obj.get<L>()!;
        // Finds the target now: until then the loader has no image to give and ignores a sprite
        // that is set.
        loader.init();
    }

    public override void dispose() => loader = null!;

    public void load(int id) => loader.load(id);
    public void load(string name) => loader.load(name);
    public void setOverFunc(Action? func) => loader.setOverFunc(func);
}

public sealed class UIImageLoader : UILoader<ImageLoader, Image>
{
    public UIImageLoader() => type = UIElementType.ImageLoader;

    public ImageLoader imageLoader => loader;
    public Image? image => loader.image;
    public Sprite? sprite { get => loader.sprite; set => loader.sprite = value; }
    public void setEmpty() => loader.setEmpty();
}

public sealed class UIRawImageLoader : UILoader<RawImageLoader, RawImage>
{
    public UIRawImageLoader() => type = UIElementType.RawImageLoader;

    public RawImageLoader imageLoader => loader;
    public RawImage? image => loader.image;
    /// <summary>
    /// Carries a Texture in spite of its name; setting it also stops a running load.
    /// </summary>
    public Texture? sprite { get => loader.texture; set => loader.texture = value; }
    public void setEmpty() => loader.setEmpty();
}

public sealed class UISkeletonGraphicLoader : UILoader<SkeletonGraphicLoader, SkeletonGraphic>
{
    public UISkeletonGraphicLoader() => type = UIElementType.SkeletonGraphicLoader;

    public SkeletonGraphicLoader skeletonGraphicLoader => loader;
    public SkeletonGraphic? skeletonGraphic => loader.skeletonGraphic;
}
