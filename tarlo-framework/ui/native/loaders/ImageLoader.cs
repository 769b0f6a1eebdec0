/*
 * Loads a resource by id or name and puts it into a component of the same object: a sprite, a
 * texture or the data of a skeleton. ResourceLoader holds the common course: init finds the target
 * and makes the load tool, load hides the target where that is wanted and starts loading, and the
 * subclass's onLoadOver fills the target and enables it only if there is something to show. Both
 * start and load call init, so a load may be asked for before start. An id of -1 stands for no
 * resource.
 */
using Tarlo.Host;
using Tarlo.Native;

namespace TarloEngine.Native;

/// <summary>What a loader's target does meanwhile.</summary>
public static class LoadingShowType
{
    public const int None = 1;
    public const int Hide = 2;
}

/// <summary>Fills a component of its object from one resource at a time.</summary>
public abstract class ResourceLoader<T> : SceneComponent where T : SceneComponent
{
    /// <summary>The resource that is loaded at the start.</summary>
    public string _source = "";
    /// <summary>
    /// Only Hide has an effect; with another value the target stays as it is while loading.
    /// </summary>
    public int _loadingType = LoadingShowType.Hide;

    private LoadTool? _loadTool;
    private Action? _overFunc;

    protected T target { get; private set; } = null!;
    /// <summary>
    /// The load tool doubles as the mark that init has run.
    /// </summary>
    protected bool isInited => _loadTool != null;
    protected int loadedId => _loadTool?.getResourceID() ?? -1;

    public string source => _source;

    public void setOverFunc(Action? func) => _overFunc = func;

    protected override void start() => init();

    public void init()
    {
        // init and load call each other. The tool is made before the inner load, so the init in
        // there returns here at once.
        if (isInited)
            return;
        target = owner.get<T>() ?? throw new InvalidOperationException($"\"{owner}\" has no {typeof(T).Name}");
        _loadTool = new LoadTool(onLoadOver);
        // Needed besides the one in load, which is skipped when staysMeanwhile is true: such a
        // target would otherwise be visible before its first resource has come.
        hide();
        load(_source);
    }

    public void load(string name) => load(name == "" ? -1 : LoadControl.getResourceIDByName(name, true));

    public virtual void load(int id)
    {
        // On a loader that isn't set up yet this first asks for _source, and only then does the
        // call go on to id.
        init();
        if (!staysMeanwhile)
            hide();
        _loadTool!.loadOne(id);
    }

    private void hide()
    {
        if (_loadingType == LoadingShowType.Hide)
            target.enabled = false;
    }

    /// <summary>What is shown already stays until the next one has come.</summary>
    protected virtual bool staysMeanwhile => false;

    /// <summary>
    /// load may have hidden the target, so its visibility is worked out afresh: what it held before
    /// is seen again, and an empty one stays hidden.
    /// </summary>
    public void stopLoading()
    {
        _loadTool?.clear();
        if (isInited)
            target.enabled = hasContent;
    }

    /// <summary>There is something to see. An empty image would be a white box.</summary>
    protected abstract bool hasContent { get; }

    /// <summary>The resource is there, or there is none.</summary>
    protected abstract void onLoadOver();

    protected void tellOver() => _overFunc?.Invoke();

    protected override void onDestroy()
    {
        _loadTool?.clear();
        _loadTool = null;
    }

    protected override SceneComponent copy()
    {
        var copy = (ResourceLoader<T>)base.copy();
        // The tool calls back the loader that made it, so a copy must not share it. With null here
        // the copy's own init makes a new tool and finds the target on its own object.
        copy._loadTool = null;
        copy._overFunc = null;
        copy.target = null!;
        return copy;
    }
}

/// <summary>Puts a sprite into an image.</summary>
public sealed class ImageLoader : ResourceLoader<Image>
{
    /// <summary>The image takes the sprite's size.</summary>
    public bool _autoNativeSize;

    /// <summary>The image gets the sprite's proportions, as large as fits into the box.</summary>
    public bool isAutoNativeSpriteSize;
    public float spriteWidth, spriteHeigh;

    public Image? image => target;

    protected override bool hasContent => target.sprite != null;

    public void setAutoNativeSize(bool value) => _autoNativeSize = value;
    public void setAutoNativeSpriteSize(bool value) => isAutoNativeSpriteSize = value;

    public Sprite? sprite
    {
        get => isInited ? target.sprite : null;
        set
        {
            if (!isInited)
                return;
            // Comes first, so that a load still under way doesn't replace the sprite that is set
            // here.
            stopLoading();
            show(value);
        }
    }

    public void setEmpty() => sprite = null;

    private void show(Sprite? sprite)
    {
        target.sprite = sprite;
        target.enabled = hasContent;
    }

    protected override void onLoadOver()
    {
        show(LoadControl.getSprite(loadedId) is { } texture ? Sprite.of(texture) : null);
        // For -1 the image has been updated above, but sizes stay as they are and the over
        // function isn't told.
        if (loadedId == -1)
            return;
        if (target.sprite is { } sprite)
        {
            if (_autoNativeSize)
                target.setNativeSize();
            if (isAutoNativeSpriteSize)
            {
                // The smaller ratio makes both sides fit. A sprite of 200 by 200 in a box of 100
                // by 50 gives min(0.5, 0.25) = 0.25 and so 50 by 50; one of 20 by 10 is enlarged
                // five times to 100 by 50. It runs after setNativeSize, so this size wins if both
                // are wanted.
                float scale = Math.Min(spriteWidth / sprite.width, spriteHeigh / sprite.height);
                owner.get<RectTransform>()!.setSize(sprite.width * scale, sprite.height * scale);
            }
        }
        tellOver();
    }
}

/// <summary>Puts a texture into a raw image.</summary>
public sealed class RawImageLoader : ResourceLoader<RawImage>
{
    public bool _autoNativeSize;

    public RawImage? image => target;

    protected override bool hasContent => target.texture != null;

    public void setAutoNativeSize(bool value) => _autoNativeSize = value;

    public Texture? texture
    {
        get => isInited ? target.texture : null;
        set
        {
            if (!isInited)
                return;
            stopLoading();
            target.texture = value;
            target.enabled = hasContent;
        }
    }

    public void setEmpty() => texture = null;

    protected override void onLoadOver()
    {
        // For -1 the texture is left alone and is shown again if there is one. The over function
        // is told in either case.
        if (loadedId != -1)
        {
            object? asset = LoadControl.getResource(loadedId);
            if (asset is Texture loaded)
                target.texture = loaded;
            else
                Ctrl.errorLog("不支持的图片格式:" + asset);
            if (_autoNativeSize)
                target.setNativeSize();
        }
        target.enabled = hasContent;
        tellOver();
    }
}

/// <summary>Gives a skeleton its data.</summary>
public sealed class SkeletonGraphicLoader : ResourceLoader<SkeletonGraphic>
{
    public SkeletonGraphic? skeletonGraphic => target;

    protected override bool hasContent => target.data.figure != "";

    protected override bool staysMeanwhile => true;

    protected override void onLoadOver()
    {
        if (LoadControl.getResource(loadedId) is DataAsset file && SkeletonData.read(file) is { } data)
        {
            // The data and the cleared animation name are set first, so that initialize finds both
            // in place.
            target.data = data;
            target.startingAnimation = "";
            target.initialize(true);
        }
        // One that can't be loaded leaves the last one standing.
        target.enabled = hasContent;
        tellOver();
    }
}
