namespace Tarlo.Host;

/// <summary>All objects of the scene, and their callbacks in the order in which they lie in the tree.</summary>
public sealed class SceneTree
{
    private readonly Machine _machine;
    private readonly List<SceneComponent> _walk = [];
    private readonly List<(SceneObject target, long time)> _later = [];
    private bool _walking;
    private string? _next;

    internal readonly List<SceneObject> rootList = [];

    public IReadOnlyList<SceneObject> roots => rootList;

    /// <summary>A scene was loaded; tells its name.</summary>
    public event Action<string>? loaded;

    internal SceneTree(Machine machine) => _machine = machine;

    /// <summary>The first active object of that name, the nearest to the top; null when there is none.</summary>
    public SceneObject? find(string name)
    {
        var level = rootList.Where(root => root.active).ToList();
        while (level.Count > 0)
        {
            if (level.Find(item => item.name == name) is { } found)
                return found;
            level = [.. level.SelectMany(item => item.children).Where(child => child.active)];
        }
        return null;
    }

    /// <summary>Clears away what isn't kept, and tells that the scene stands.</summary>
    public void load(string name)
    {
        foreach (var root in rootList.ToArray())
            if (!root.keptAcrossScenes)
                root.destroy();
        loaded?.Invoke(name);
    }

    /// <summary>The same, when the next frame begins.</summary>
    public void loadLater(string name) => _next = name;

    internal void addRoot(SceneObject root) => rootList.Add(root);

    internal void destroyLater(SceneObject target, int delay) => _later.Add((target, _machine.clock.milliseconds + delay));

    internal void update()
    {
        if (_next is { } next)
        {
            _next = null;
            load(next);
        }
        for (int i = _later.Count - 1; i >= 0; i--)
        {
            if (_later[i].time > _machine.clock.milliseconds)
                continue;
            var target = _later[i].target;
            _later.RemoveAt(i);
            target.destroy();
        }
        tell(static component => component.update());
    }

    /// <summary>Calls all components of active objects. Those added meanwhile wait for the next call.</summary>
    internal void tell(Action<SceneComponent> notice)
    {
        // A notice inside a notice is rare; it walks a list of its own.
        var walk = _walking ? [] : _walk;
        bool outer = !_walking;
        _walking = true;
        foreach (var root in rootList)
            root.collectActive(walk);
        foreach (var component in walk)
        {
            if (component.owner.destroyed)
                continue;
            if (!component.started)
            {
                component.started = true;
                Guard.run(static c => c.start(), component);
            }
            Guard.run(notice, component);
        }
        walk.Clear();
        if (outer)
            _walking = false;
    }

    internal void destroyAll()
    {
        foreach (var root in rootList.ToArray())
            root.destroy();
    }
}
