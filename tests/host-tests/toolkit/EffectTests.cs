using System.Text;
using Tarlo.Host;
using Tarlo.Native;
using Tarlo.Toolkit;

namespace Tarlo.Tests;

public sealed class EffectTests : IDisposable
{
    private readonly HeadlessMachine _host = new();

    public void Dispose() => _host.Dispose();

    private static SceneObject spark() => EffectFile.read("spark", Encoding.UTF8.GetBytes("""
        [
          { "bursts": [{ "at": 0, "count": 5 }, { "at": 100, "count": 3 }], "duration": 200, "life": 300, "speed": [10, 20], "color": "#ff0000", "blend": "add" },
          { "rate": 100, "duration": 100, "life": [50, 60], "gravity": 5 }
        ]
        """)).copy();

    [Fact]
    public void AnEffectRunsWhileItIsActiveAndStopsByItself()
    {
        SceneObject effect = spark();
        ParticleSystem[] systems = [.. effect.getAll<ParticleSystem>()];
        _host.run(20);
        Assert.Equal(5, systems[0].count);
        _host.run(100);
        Assert.Equal(8, systems[0].count);
        Assert.False(systems[0].isStopped);
        _host.run(500);
        Assert.All(systems, s => Assert.True(s.isStopped));

        effect.active = false;
        effect.active = true;
        systems[0].simulationSpeed = 2;
        Assert.False(systems[0].isStopped);
        _host.run(260);
        Assert.True(systems[0].isStopped);
    }

    [Fact]
    public void AHolderDrawsItMirrored()
    {
        SceneObject effect = spark();
        _host.run(20);
        var holder = new NativeHolder { content = new SceneContent(effect) };
        holder.setSize(100, 100);
        holder.setScale(-1, 1);
        StageDriver.attach(_host.machine);
        Stage.root.addChild(holder);
        Assert.True(Stage.draw().vertexCount >= 20);
        effect.active = false;
        Assert.Equal(0, Stage.draw().vertexCount);
    }

    [Fact]
    public void LayersDecideWhatLiesInFront()
    {
        static SceneObject dot(string color, string layer)
        {
            SceneObject made = EffectFile.read(layer, Encoding.UTF8.GetBytes($$"""[{ "bursts": [{ "at": 0, "count": 1 }], "duration": 100, "life": 300, "color": "{{color}}", "endColor": "{{color}}" }]""")).copy();
            made.getAll<ParticleSystem>().ForEach(system => system.sortingLayer = layer);
            return made;
        }

        var field = new SceneObject("field");
        foreach (SceneObject effect in (SceneObject[])[dot("#0000ff", "preEffect"), dot("#00ff00", "Default"), dot("#ff0000", "backEffect")])
            effect.setParent(field);
        _host.run(20);
        var list = new DrawList();
        list.clear(100, 100);
        new SceneContent(field).draw(list, new DrawState(System.Numerics.Matrix3x2.Identity, 1, false));
        Assert.Equal([0xFF000000, 0x00FF0000, 0x0000FF00], list.vertices[..list.vertexCount].Select(vertex => vertex.color & 0xFFFFFF00).Distinct());
    }

    [Fact]
    public void ASkeletonTellsEachEnd()
    {
        var log = new List<string>();
        var skeleton = new SceneObject("s").add(new SkeletonAnimation(new SkeletonData(new Dictionary<string, int> { ["hit"] = 100, ["idle"] = 50 }, ["red"])));
        skeleton.completed += name =>
        {
            log.Add(name);
            if (name == "hit")
                skeleton.play("idle", true);
        };
        Assert.False(skeleton.play("none", false));
        skeleton.play("hit", false);
        _host.run(96);
        Assert.Empty(log);
        _host.run(16 + 112);
        Assert.Equal(["hit", "idle", "idle"], log);
    }
}
