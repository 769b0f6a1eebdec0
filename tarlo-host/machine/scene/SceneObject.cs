namespace Tarlo.Host;

/// <summary>A named thing in the scene, with a place, children and behaviour.</summary>
public class SceneObject
{
    private readonly List<SceneObject> _children = [];
    private readonly List<SceneComponent> _components = [];
    private SceneTree? _tree;
    private bool _active = true;

    public string name { get; set; }
    public SceneObject? parent { get; private set; }
    public IReadOnlyList<SceneObject> children => _children;
    public IReadOnlyList<SceneComponent> components => _components;

    public Vector3 position { get; set; }
    /// <summary>In degrees around each axis.</summary>
    public Vector3 rotation { get; set; }
    public Vector3 scale { get; set; } = Vector3.one;
    public int layer { get; set; }
    public bool destroyed { get; private set; }
    internal bool keptAcrossScenes;

    /// <summary>Makes an object in the scene of the current machine.</summary>
    public SceneObject(string name = "") : this(name, Machine.current.scene) { }

    /// <summary>Makes a template, which lies in no scene.</summary>
    public static SceneObject template(string name) => new(name, null);

    internal SceneObject(string name, SceneTree? tree)
    {
        this.name = name;
        _tree = tree;
        tree?.addRoot(this);
    }

    /// <summary>Its own flag; an object shows only while all above it are active too.</summary>
    public bool active
    {
        get => _active;
        set
        {
            if (value == _active)
                return;
            bool above = parent?.isActiveInScene ?? true;
            _active = value;
            if (above)
                tellActive(value);
        }
    }

    public bool isActiveInScene => _active && !destroyed && (parent?.isActiveInScene ?? true);

    /// <summary>Moves it under another object, at the end of its children, or to the top of the scene.</summary>
    public void setParent(SceneObject? newParent)
    {
        if (newParent == parent || destroyed)
            return;
        for (var above = newParent; above != null; above = above.parent)
            if (above == this)
                throw new ArgumentException($"\"{name}\" can't lie inside itself");
        bool wasActive = isActiveInScene;
        (parent?._children ?? _tree?.rootList)?.Remove(this);
        parent = newParent;
        if (newParent != null)
        {
            newParent._children.Add(this);
            enter(newParent._tree);
        }
        else
            _tree?.rootList.Add(this);
        if (isActiveInScene != wasActive)
            tellActive(!wasActive);
    }

    /// <summary>Its place among its siblings.</summary>
    public int siblingIndex => (parent?._children ?? _tree?.rootList)?.IndexOf(this) ?? -1;

    /// <summary>Puts it at a place among its siblings.</summary>
    public void setSiblingIndex(int index)
    {
        var siblings = parent?._children ?? _tree?.rootList;
        if (siblings == null || !siblings.Remove(this))
            return;
        siblings.Insert(Math.Clamp(index, 0, siblings.Count), this);
    }

    /// <summary>The child with this name, or with this path of names parted by "/"; null when there is none.</summary>
    public SceneObject? find(string path)
    {
        SceneObject? found = this;
        foreach (string part in path.Split('/'))
            if ((found = found._children.Find(child => child.name == part)) == null)
                return null;
        return found;
    }

    /// <summary>What an object beneath a model is beneath this copy of it.</summary>
    public SceneObject? counterpart(SceneObject model, SceneObject? inner)
    {
        if (inner == model)
            return this;
        return inner?.parent is { } above && counterpart(model, above) is { } found && inner.siblingIndex < found._children.Count ? found._children[inner.siblingIndex] : null;
    }

    public T add<T>() where T : SceneComponent, new() => add(new T());

    public T add<T>(T component) where T : SceneComponent
    {
        component.owner = this;
        _components.Add(component);
        return component;
    }

    public T? get<T>() where T : class => _components.Find(component => component is T) as T;

    /// <summary>All of a type here and below.</summary>
    public List<T> getAll<T>() where T : class
    {
        var found = new List<T>();
        collect(found);
        return found;
    }

    public void remove(SceneComponent component)
    {
        if (_components.Remove(component))
            Guard.run(static c => c.onDestroy(), component);
    }

    /// <summary>A copy with all below it, in the scene of the current machine.</summary>
    public SceneObject copy()
    {
        var copy = new SceneObject(name);
        fill(copy);
        return copy;
    }

    /// <summary>Takes it and all below it out of the scene, now or after some milliseconds.</summary>
    public void destroy(int delay = 0)
    {
        if (delay > 0)
        {
            (_tree ?? Machine.current.scene).destroyLater(this, delay);
            return;
        }
        if (destroyed)
            return;
        foreach (var child in _children.ToArray())
            child.destroy();
        foreach (var component in _components.ToArray())
            remove(component);
        (parent?._children ?? _tree?.rootList)?.Remove(this);
        parent = null;
        destroyed = true;
    }

    /// <summary>Stays when another scene is loaded.</summary>
    public void keepAcrossScenes() => keptAcrossScenes = true;

    public override string ToString() => parent == null ? name : parent + "/" + name;

    internal void collectActive(List<SceneComponent> into)
    {
        if (!_active)
            return;
        foreach (var component in _components)
            if (component.enabled)
                into.Add(component);
        foreach (var child in _children)
            child.collectActive(into);
    }

    private void collect<T>(List<T> into) where T : class
    {
        foreach (var component in _components)
            if (component is T wanted)
                into.Add(wanted);
        foreach (var child in _children)
            child.collect(into);
    }

    private void fill(SceneObject copy)
    {
        (copy.position, copy.rotation, copy.scale, copy.layer) = (position, rotation, scale, layer);
        foreach (var component in _components)
            copy.add(component.copy());
        foreach (var child in _children)
        {
            var childCopy = new SceneObject(child.name);
            childCopy.setParent(copy);
            child.fill(childCopy);
        }
        foreach (var component in copy._components)
            component.relink(this);
        copy.active = _active;
    }

    private void enter(SceneTree? tree)
    {
        _tree = tree;
        foreach (var child in _children)
            child.enter(tree);
    }

    private void tellActive(bool isActive)
    {
        foreach (var component in _components.ToArray())
            Guard.run(static (c, isActive) => c.onActive(isActive), component, isActive);
        foreach (var child in _children.ToArray())
            if (child._active)
                child.tellActive(isActive);
    }
}
