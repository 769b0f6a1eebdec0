using Tarlo.Host;
using Tarlo.Layout;
using Tarlo.Native;
using TarloEngine.Native;

namespace Tarlo.Desktop;

/// <summary>Texts, and what is loaded or animated.</summary>
internal static partial class NativeSamples
{
    public static UIText text(SceneObject parent)
    {
        SceneObject obj = UIPlace.fill(sheet(parent, 330, 170), "text", 20);
        label(obj, "战斗<color=#E0402F>失败</color>，精灵们\n获得<size=46><color=#2E9A54>经验</color></size>奖励", 28, _reading, null, AlignX.Left);
        var text = new UIText();
        text.init(obj);
        return text;
    }

    /// <summary>A link before a picture and one after it, which runs over two lines.</summary>
    public static AdvancedText richText(SceneObject parent)
    {
        SceneObject obj = UIPlace.fill(sheet(parent, 480, 170), "richText", 20);
        var text = obj.add(new AdvancedText { color = _reading, LinkDefautColor = _link, UnderlineColor = _link, ImageFont = imageFont(parent) });
        text.look.fontSize = 28;
        text.OriginalText = "去[/http_商店_shop]用[/001]买[/003]，或者在[/http_茶杯林地里打败所有的怪物_adventure]，就有[/002]和[/httpnoline_奖励_reward]，每天都可以再来三次。";
        return text;
    }

    public static ImageFont imageFont(SceneObject parent)
    {
        ImageFont font = parent.add(new ImageFont());
        font.SymbolData = [.. Enumerable.Range(0, 4).Select(i => new SymbolData { sprite = SamplePictures.thing(i), value = "#" + (char)('a' + i) })];
        return font;
    }

    public static UIImageLoader imageLoader(SceneObject parent, string file)
    {
        SceneObject obj = UIPlace.add(parent, "loader", 0, 0, 160, 160);
        obj.add(new Image());
        obj.add(new ImageLoader { _source = file, isAutoNativeSpriteSize = true, spriteWidth = 160, spriteHeigh = 160 });
        var loader = new UIImageLoader();
        loader.init(obj);
        return loader;
    }

    public static UIRawImageLoader rawImageLoader(SceneObject parent, string file)
    {
        SceneObject obj = UIPlace.add(parent, "loader", 15, 0, 130, 160);
        obj.add(new RawImage());
        obj.add(new RawImageLoader { _source = file });
        var loader = new UIRawImageLoader();
        loader.init(obj);
        return loader;
    }

    public static UISkeletonGraphicLoader skeletonLoader(SceneObject parent)
    {
        SceneObject obj = UIPlace.add(parent, "skeleton", 0, 50, 200, 200);
        obj.add(new SkeletonGraphic());
        obj.add(new SkeletonGraphicLoader());
        var loader = new UISkeletonGraphicLoader();
        loader.init(obj);
        loader.setOverFunc(() =>
        {
            loader.skeletonGraphic!.setSkin("snail");
            loader.skeletonGraphic.play("breathe", true);
        });
        loader.load(skeletonFile());
        return loader;
    }

    /// <summary>A figure's file, in the temporary folder. A packed game loads none but its own.</summary>
    private static string skeletonFile()
    {
        if (!TarloEngine.TarloSetting.localLoadWithOutBundle)
            return "";
        Folders folders = Machine.current.folders;
        string file = Path.Combine(folders.temporary, "sample.skeleton");
        File.WriteAllText(file, SamplePictures.skeleton);
        return Path.GetRelativePath(folders.package, file);
    }

    public static SSkeletonAnimation skeleton(SceneObject parent)
    {
        SceneObject obj = UIPlace.centred(parent, "skeleton", 0, 50, 200, 200);
        obj.add(new SkeletonAnimation { data = SkeletonData.of(SamplePictures.skeleton)! });
        var skeleton = new SSkeletonAnimation();
        skeleton.initObject(obj);
        skeleton.playAction("hop", true);
        return skeleton;
    }

    public static UIImageFrameContainer frameAnimation(SceneObject parent)
    {
        SceneObject obj = UIPlace.add(parent, "frames", 15, 0, 130, 160);
        obj.add(new Image());
        obj.add(new ImageFrameContainer { sprites = [.. Enumerable.Range(0, 4).Select(SamplePictures.creature).OfType<Sprite>()] });
        var frames = new UIImageFrameContainer();
        frames.init(obj);
        frames.play(5, false);
        return frames;
    }
}
