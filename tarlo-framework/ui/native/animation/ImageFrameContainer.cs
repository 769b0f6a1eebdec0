/*
 * Switches the sprite of an image by index. ImageFrameContainer remembers the index and applies it
 * while its object is active; UIImageFrameContainer drives it in time.
 */
using Tarlo.Host;
using Tarlo.Native;

namespace TarloEngine.Native;

/// <summary>Shows one of several sprites in the image of its object.</summary>
public sealed class ImageFrameContainer : SceneComponent
{
    private int _curFrame;
    private Image? _image;

    public Sprite[] sprites = [];

    /// <summary>
    /// A null isn't kept, so the search is repeated until the object has an image.
    /// </summary>
    public Image? image => _image ??= owner.get<Image>();

    public int frame { get => _curFrame; set => frameTo(value); }

    public int getFrameTotal() => sprites.Length;

    public void frameTo(int index)
    {
        if (sprites.Length == 0)
            return;
        // With 4 sprites, 7 becomes 3 and -1 becomes 0. The index is stored even while the object
        // is inactive, and onActive shows it later.
        _curFrame = Math.Clamp(index, 0, sprites.Length - 1);
        if (image != null && owner.isActiveInScene)
            image.sprite = sprites[_curFrame];
    }

    protected override void onActive(bool active)
    {
        if (active)
            frameTo(_curFrame);
    }

    /// <summary>
    /// Leaves out _image, so that the copy finds its own owner's image.
    /// </summary>
    protected override SceneComponent copy() => new ImageFrameContainer { enabled = enabled, sprites = sprites, _curFrame = _curFrame };
}

/// <summary>Sprites for a picture that another object shows.</summary>
public sealed class FrameAnimation : SceneComponent
{
    public Sprite[] sprites = [];
    public SceneObject? targetGraphic;

    public bool refreshTargetGraphic() => false;
}

/// <summary>Objects of which each is a frame.</summary>
public sealed class FrameContainer : SceneComponent
{
    public int _frame;
    public SList<SceneObject> _frames = new();

    public void resetFrameList() { }

    protected override void onDestroy() => Ctrl.print("destroy FrameContainer");
}
