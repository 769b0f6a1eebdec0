using Tarlo.Host;

namespace TarloEngine.Native;

/// <summary>The parts of a prepared element, in the order in which its class binds them.</summary>
public sealed class UIElementComponent : SceneComponent
{
    public ElementInfo[] exports = [];

    protected override void relink(SceneObject model) =>
        exports = Array.ConvertAll(exports, info => info with { obj = owner.counterpart(model, info.obj) ?? info.obj });
}

public sealed record ElementInfo(string name, SceneObject obj);
