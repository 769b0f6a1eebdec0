using Tarlo.Host;

namespace Tarlo.Tests;

public class LoadTests : IDisposable
{
    private readonly ShippedWorld _world = new ShippedWorld().start();

    public void Dispose() => _world.Dispose();

    private static string[] open => [.. Machine.current.bundles.open.Select(bundle => bundle.name).Order()];

    /// <summary>An effect needs its pictures' bundle; both close once nobody has needed them for a while.</summary>
    [Fact]
    public void ABundleStaysOpenAsLongAsItIsNeeded()
    {
        Assert.IsType<TemplateAsset>(_world.load(ShippedWorld.spark));
        Assert.Equal(["effects.bundle", "ui-one.bundle"], open);
        Assert.NotNull(LoadControl.getAsset(ShippedWorld.spark));
        _world.load(ShippedWorld.star);
        LoadControl.unloadOne(ShippedWorld.spark);
        _world.host.run(31_000);
        Assert.Equal(["ui-one.bundle"], open);
        Assert.IsType<Texture>(LoadControl.getResource(ShippedWorld.star));

        LoadControl.unloadOne(ShippedWorld.star);
        _world.host.run(24_000);
        Assert.Equal(["ui-one.bundle"], open);
        _world.host.run(7_000);
        Assert.Empty(open);
        Assert.Equal([], _world.log.errors);
        Assert.IsType<Texture>(_world.load(ShippedWorld.star));
    }

    [Theory]
    [InlineData(ShippedWorld.spark)]
    [InlineData(ShippedWorld.moon)]
    public void ASceneAnswersItsBundleWhetherThatIsOpenOrNot(string before)
    {
        _world.load(before);
        LoadControl.getResourceInfoByID(LoadControl.getResourceIDByNameAbs(ShippedWorld.star))!.type = ResourceType.Scene;
        Assert.Equal("ui-one.bundle", Assert.IsType<Bundle>(_world.load(ShippedWorld.star)).name);
    }

    [Fact]
    public void UnknownNamesEachAnswerOnceAndBlockNothing()
    {
        int answers = 0;
        for (int i = 0; i < 20; i++)
            LoadControl.loadOne($"missing/{i}.png", () => answers++);
        LoadControl.loadOne(123, () => answers++);
        _world.host.run(1000);
        Assert.Equal(21, answers);
        Assert.IsType<Texture>(_world.load(ShippedWorld.moon));
    }

    [Fact]
    public void WhoLetsGoBeforeTheEndHearsNothing()
    {
        int answers = 0;
        LoadControl.loadOne(ShippedWorld.star, () => answers++);
        LoadControl.unloadOne(ShippedWorld.star);
        _world.host.run(500);
        Assert.Equal(0, answers);
        Assert.IsType<Texture>(_world.load(ShippedWorld.star));
        LoadControl.unloadOne(ShippedWorld.star);
        LoadControl.unloadOne(ShippedWorld.star);
        Assert.Contains(_world.log.errors, line => line.Contains("引用计数出错"));
    }

    /// <summary>The place that it had in the queue must not pass to a file that still waits for another.</summary>
    [Fact]
    public void ALoadThatWasCalledOffHoldsUpNoOther()
    {
        LoadControl.loadOne(ShippedWorld.moon, null);
        LoadControl.unloadOne(ShippedWorld.moon);
        Assert.IsType<TemplateAsset>(_world.load(ShippedWorld.spark));
    }

    [Fact]
    public void AListAnswersWhenAllOfItIsThere()
    {
        var ids = new IntList();
        foreach (string name in new[] { ShippedWorld.star, ShippedWorld.moon, ShippedWorld.star })
            ids.add(LoadControl.getResourceIDByNameAbs(name));
        bool isDone = false;
        LoadControl.loadList(ids, () => isDone = LoadControl.getResource(ShippedWorld.star) != null && LoadControl.getResource(ShippedWorld.moon) != null);
        _world.host.run(500);
        Assert.True(isDone);
        Assert.Equal((2, 1), (LoadControl.getRefCount(ShippedWorld.star), LoadControl.getRefCount(ShippedWorld.moon)));
    }

    [Fact]
    public void AUrgentFileTakesWhatItNeedsAlong()
    {
        for (int i = 0; i < 3; i++)
            LoadControl.loadOne($"missing/{i}.png", null, LoadPriorityType.UI);
        LoadControl.loadOne(ShippedWorld.spark, null, LoadPriorityType.Bottom);
        LoadControl.loadOne(ShippedWorld.spark, null, LoadPriorityType.Top);
        Assert.NotNull(_world.load(ShippedWorld.moon));
        Assert.NotNull(LoadControl.getResource(ShippedWorld.spark));
    }

    [Fact]
    public void RestingObjectsAreHandedOutAgain()
    {
        int id = LoadControl.getResourceIDByName("effects/spark");
        SceneObject? first = null;
        AssetPoolControl.loadOne(0, id, () => first = AssetPoolControl.getAsset(0, id));
        _world.host.run(500);
        AssetPoolControl.unloadOne(0, id, first);
        AssetPoolControl.loadOne(0, id, () => { });
        Assert.Same(first, AssetPoolControl.getAsset(0, id));
        AssetPoolControl.unloadOne(0, id, first);
        _world.host.run(160_000);
        Assert.True(first!.destroyed);
        Assert.Empty(open);
    }
}
