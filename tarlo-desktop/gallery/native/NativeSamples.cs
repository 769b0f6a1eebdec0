using Tarlo.Host;
using Tarlo.Layout;
using Tarlo.Native;
using TarloEngine.Native;

namespace Tarlo.Desktop;

/// <summary>A widget to look at.</summary>
/// <param name="pull">How a finger pulls it; nothing for what is only pressed.</param>
internal sealed record NativeSample(string name, float width, float height, Action<SceneObject> build, Vector2 pull = default);

/// <summary>Each widget of the native kit, built from scene objects as the game would. The gallery draws them, a development run shows them, and the tests move them.</summary>
internal static partial class NativeSamples
{
    private static readonly Color _ink = Color.fromRgba(0x2A1448FF), _reading = Color.fromRgba(0x4A2C5EFF), _link = Color.fromRgba(0x3E94F0FF);

    public static readonly NativeSample[] all =
    [
        new("SScrollView", 330, 330, parent => scrollView(parent, 60), new Vector2(0, 200)),
        new("SScrollViewLoop", 330, 330, parent => scrollView(parent, 5, true), new Vector2(0, 200)),
        new("SPageView", 480, 330, parent => pageView(parent, 10), new Vector2(-130, 0)),
        new("UIDropdown", 250, 260, parent => dropdown(parent)),
        new("SScrollViewFake3D", 480, 230, parent => carousel(parent), new Vector2(-110, 0)),
        new("AdvancedText", 480, 170, parent => richText(parent)),
        new("UIText", 330, 170, parent => text(parent)),
        new("UIButton", 250, 200, parent => button(parent)),
        new("Joystick", 330, 250, parent => joystick(parent), new Vector2(50, -60)),
        new("UIGuideMask", 330, 200, parent => guideMask(parent)),
        new("UIImage", 330, 160, parent => images(parent)),
        new("SkeletonGraphicLoader", 240, 250, parent => skeletonLoader(parent)),
        new("SSkeletonAnimation", 240, 250, parent => skeleton(parent)),
        new("ImageLoader", 180, 160, parent => imageLoader(parent, SamplePictures.fileOf("item-peach-basket"))),
        new("RawImageLoader", 180, 160, parent => rawImageLoader(parent, SamplePictures.fileOf("globe-snail-card"))),
        new("UIImageFrameContainer", 240, 160, parent => frameAnimation(parent)),
        new("UIBloodBar", 330, 120, parent => bloodBars(parent)),
        new("UIInputField", 330, 72, parent => inputField(parent)),
        new("UISlider", 250, 56, parent => slider(parent), new Vector2(-90, 0)),
        new("UIScrollBar", 250, 44, parent => scrollBar(parent), new Vector2(60, 0)),
        new("UIToggle", 250, 56, parent => toggle(parent)),
    ];

    // ---- the pieces that the samples are made of ----

    private static Image picture(SceneObject on, string name)
    {
        Sprite? sprite = SamplePictures.get(name);
        return on.add(new Image { sprite = sprite });
    }

    private static Text label(SceneObject on, string text, float size, Color color, Color? outline = null, AlignX align = AlignX.Center)
    {
        Text label = on.add(new Text { text = text, color = color, isTarget = false });
        (label.look.fontSize, label.look.align, label.look.alignY) = (size, align, AlignY.Middle);
        if (outline is { } line)
            (label.look.stroke, label.look.strokeColor) = (size / 10, line.toRgba());
        return label;
    }

    /// <summary>An ivory ground, so that texts can be read.</summary>
    private static SceneObject sheet(SceneObject parent, float width, float height)
    {
        SceneObject sheet = UIPlace.add(parent, "sheet", 0, 0, width, height);
        picture(sheet, "panel-sheet");
        return sheet;
    }
}
