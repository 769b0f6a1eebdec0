using Tarlo.Desktop;
using Tarlo.Host;
using Tarlo.Native;
using TarloEngine.Native;

namespace Tarlo.Tests;

public sealed class NativeAnimationTests : RunningSamples
{
    /// <summary>As much of a PNG file as a texture needs without a window.</summary>
    private static byte[] png(byte width, byte height) => [.. Convert.FromHexString("89504E470D0A1A0A0000000D49484452"), 0, 0, 0, width, 0, 0, 0, height, 8, 6, 0, 0];

    [Fact]
    public void FramesAreEnteredLeftAndStoppedAtTheLast()
    {
        UIImageFrameContainer frames = NativeSamples.frameAnimation(place);
        frames.play(true);
        Assert.True(frames.isStop);
        var sprites = Enumerable.Range(0, 3).Select(i => Sprite.of(new Texture("f" + i, png(4, 4)))).ToArray();
        frames.gameObject.get<ImageFrameContainer>()!.sprites = sprites;
        frames.init(frames.gameObject);
        var told = new List<string>();
        frames.setFrameEnterCallBack((_, frame) => told.Add("enter " + frame));
        frames.setFrameEndCallBack((_, frame) => told.Add("end " + frame));
        frames.setCompleteCallBack(_ => told.Add("complete"));
        string[] once = ["end 0", "enter 1", "end 1", "enter 2", "end 2", "complete", "enter 3"];
        frames.play(30, true);
        host.run(400);
        Assert.Equal(["enter 0", .. once], told);
        Assert.Same(sprites[2], frames.gameObject.get<Image>()!.sprite);

        // A second time it plays and ends again.
        told.Clear();
        frames.play(true);
        host.run(400);
        Assert.Equal(once, told);
    }

    [Fact]
    public void ASkeletonTellsEachEndOnceAndNothingAfterItsRelease()
    {
        SSkeletonAnimation skeleton = NativeSamples.skeleton(place);
        SceneObject obj = skeleton.getSkeleton()!.owner;
        skeleton.initObject(obj);
        int ends = 0;
        skeleton.setActionOverCall(() => ends++);
        skeleton.playAction("hop", false);
        host.run(700);
        Assert.Equal(1, ends);
        skeleton.playAction("breathe", true);
        host.run(4000);
        Assert.Equal(1, ends);
        skeleton.setSkin("bear");
        Assert.Equal("bear", skeleton.getSkeleton()!.skin);
        skeleton.playAction("hop", false);
        skeleton.dispose();
        host.run(700);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void LoadersShowWhatHasComeAndNothingInItsPlace()
    {
        ui.ship("wide.png", png(200, 100));
        UIImageLoader loader = NativeSamples.imageLoader(place, "");
        Assert.False(loader.image!.enabled);
        int over = 0;
        loader.setOverFunc(() => over++);
        loader.load("wide.png");
        host.run(200);
        Assert.Equal((1, true, 200), (over, loader.image.enabled, loader.sprite!.width));
        Assert.Equal(new Vector2(160, 80), loader.transform.size);
        loader.setEmpty();
        Assert.False(loader.image.enabled);

        UIRawImageLoader raw = NativeSamples.rawImageLoader(place, "wide.png");
        host.run(200);
        Assert.Equal(200, raw.sprite!.width);
        raw.gameObject.destroy();
        Assert.Equal(0, LoadControl.getRefCount("wide.png"));

        UISkeletonGraphicLoader skeleton = NativeSamples.skeletonLoader(place);
        host.run(200);
        Assert.Equal(("snail", "breathe"), (skeleton.skeletonGraphic!.skin, skeleton.skeletonGraphic.current));
        // It stays while the next one comes.
        ui.ship("next.skeleton", [1]);
        skeleton.load("next.skeleton");
        Assert.True(skeleton.skeletonGraphic.enabled);
        host.run(200);
        Assert.True(skeleton.skeletonGraphic.enabled);
    }
}
