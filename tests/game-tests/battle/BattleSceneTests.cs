using Battle;
using Tarlo.Host;
using Tarlo.Native;
using Tarlo.Toolkit;

namespace Tarlo.Tests;

public sealed class BattleSceneTests : GameTest
{
    private const string _effect = "effects/blessing";

    [Fact]
    public void ThingsStandWhereTheyBelongForTheirTime()
    {
        BattleField field = new SceneObject("field").add(new BattleField { backEffect = new SceneObject("back"), preEffect = new SceneObject("front"), animHolder = new SceneObject("things") });
        long first = field.addEffect(_effect, 1.5f, new Vector3(1, 2, 3), default, true), second = field.playAnim(_effect, 1500, default, default, "running", 1, true, 0, 0);
        Assert.Equal(first + 1, second);
        _game.waitFor(() => field.backEffect!.children.Count + field.animHolder!.children.Count == 2);
        Assert.Equal(new Vector3(1, 2, 3), field.backEffect!.children[0].position);
        Assert.Empty(field.preEffect!.children);
        Assert.All(field.backEffect.getAll<ParticleSystem>(), particles => Assert.Equal("backEffect", particles.sortingLayer));
        _game.host.run(1000);
        Assert.Single(field.animHolder!.children);
        _game.host.run(1000);
        Assert.Empty(field.backEffect.children.Concat(field.animHolder.children));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 7)]
    [InlineData(3, 1)]
    [InlineData(4, 0.5f)]
    [InlineData(5, 0)]
    public void AThingsAnimatorGetsOneParameter(int animType, float value)
    {
        BattleField field = new SceneObject("field").add(new BattleField { animHolder = new SceneObject("things") });
        field.playAnim(_effect, 0, default, default, "step", animType, true, 7, 0.5f);
        _game.waitFor(() => field.animHolder!.children.Count == 1);
        Assert.Equal(value, field.animHolder!.children[0].get<Animator>()!.getFloat("step"));
    }

    [Fact]
    public void TheCameraShowsTheWholeWidth()
    {
        Camera camera = new SceneObject("camera").add<Camera>();
        camera.owner.add<BattleCamera>();
        _game.host.frame();
        Assert.Equal(6.67f, camera.orthographicSize, 0.01f);
    }
}
