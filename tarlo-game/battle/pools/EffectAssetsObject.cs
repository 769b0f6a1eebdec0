/*
 * Shows a pooled particle effect inside the UI. initGraph wraps the scene object in a holder and
 * places it, and update watches the particles and ends the use by itself. onUse stores the lending
 * pool and activates the owner; clear undoes both.
 */
using Tarlo.Host;
using Tarlo.Toolkit;

namespace Battle;

/// <summary>A particle effect in the UI. It gives itself back to its pool when all its particles are gone.</summary>
public sealed class EffectAssetsObject : SceneComponent, IAssetsPoolObject
{
    private const int _scale = 10;

    private AssetsObjectPool? _inPool;
    private List<ParticleSystem>? _particleSystems;
    private NativeHolder? _graph;

    public string key { get; set; } = "";

    private List<ParticleSystem> particleSystems => _particleSystems ??= owner.getAll<ParticleSystem>();

    /// <summary>Places it in a component.</summary>
    /// <param name="effectFlipType">One of <see cref="EnumEffectFlipType"/>.</param>
    public NativeHolder initGraph(Component parent, int effectFlipType, float x, float y)
    {
        // Built on the first call only. A reused object keeps its holder, so a later call changes
        // flip and position, while name and parent stay those of the first.
        if (_graph == null)
        {
            Ctrl.log("生成新的graph");
            owner.name = key;
            owner.scale = new Vector3(_scale, _scale, 1);
            _graph = new NativeHolder { name = key, content = new SceneContent(owner), touchable = false };
            parent.addChild(_graph);
        }
        _graph.setScale(effectFlipType == EnumEffectFlipType.horizontalFlip ? -1 : 1, effectFlipType == EnumEffectFlipType.verticalFlip ? -1 : 1);
        _graph.setXY(x, y);
        return _graph;
    }

    public void setSpeedUp(float speedRate)
    {
        foreach (ParticleSystem system in particleSystems)
            system.simulationSpeed = speedRate;
    }

    public void onUse(AssetsObjectPool pool)
    {
        _inPool = pool;
        owner.active = true;
    }

    public void clear()
    {
        _inPool = null;
        owner.active = false;
    }

    public void destroy()
    {
        _graph?.Dispose();
        owner.destroy();
    }

    protected override void update()
    {
        // True for an empty list too, so an owner without particle systems ends at its first
        // update.
        if (!particleSystems.TrueForAll(static system => system.isStopped))
            return;
        // With no pool set, as before onUse or after clear, there is nowhere to go back to, so it
        // destroys itself.
        if (_inPool != null)
            _inPool.back(this);
        else
            destroy();
    }
}
