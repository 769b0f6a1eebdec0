using Tarlo.Layout;

namespace Tarlo.Toolkit;

/// <summary>An object that holds others, built from a package item or filled by code.</summary>
public class Component : UIObject
{
    readonly List<UIObject> _children = [];
    readonly List<Controller> _controllers = [];
    readonly List<Transition> _transitions = [];
    float _builtWidth, _builtHeight;

    /// <summary>Catches touches over its whole area; otherwise lets them through where no touchable child lies.</summary>
    public bool opaque = true;

    /// <summary>No handler in it runs, though it is still hit: for views that are closing. A touch already begun gets its end.</summary>
    public bool inert;

    /// <summary>Cuts off what leaves its area.</summary>
    public bool clip;

    /// <summary>Lets the drawing merge neighbours; nothing visible depends on it.</summary>
    public bool fairyBatching;

    /// <summary>The child whose shape masks the others.</summary>
    public UIObject? mask;

    public bool maskInverted;

    // ---- children ----

    public int numChildren => _children.Count;

    public IReadOnlyList<UIObject> children => _children;

    /// <summary>Null when there is no child with that index.</summary>
    public UIObject? getChildAt(int index) => index >= 0 && index < _children.Count ? _children[index] : null;

    public UIObject? getChild(string name) => _children.Find(child => child.name == name);

    public int getChildIndex(UIObject child) => _children.IndexOf(child);

    public UIObject addChild(UIObject child) => addChildAt(child, _children.Count);

    public UIObject addChildAt(UIObject child, int index)
    {
        if (isDisposed || child.isDisposed)
            return child;
        child.removeFromParent();
        child.parent = this;
        _children.Insert(Math.Clamp(index, 0, _children.Count), child);
        orderChanged();
        return child;
    }

    public void removeChild(UIObject child, bool dispose = false)
    {
        if (_children.Remove(child))
        {
            child.parent = null;
            orderChanged();
        }
        if (dispose)
            child.Dispose();
    }

    public void removeChildren(bool dispose = false)
    {
        foreach (UIObject child in _children.ToArray())
            removeChild(child, dispose);
    }

    public void setChildIndex(UIObject child, int index)
    {
        if (!_children.Remove(child))
            return;
        _children.Insert(Math.Clamp(index, 0, _children.Count), child);
        orderChanged();
    }

    /// <summary>The order of drawing is to be worked out again.</summary>
    internal virtual void orderChanged() { }

    // ---- controllers and transitions ----

    public IReadOnlyList<Controller> controllers => _controllers;

    public Controller? getControllerAt(int index) => index >= 0 && index < _controllers.Count ? _controllers[index] : null;

    public Controller? getController(string name) => _controllers.Find(controller => controller.name == name);

    public IReadOnlyList<Transition> transitions => _transitions;

    public Transition? getTransitionAt(int index) => index >= 0 && index < _transitions.Count ? _transitions[index] : null;

    public Transition? getTransition(string name) => _transitions.Find(transition => transition.name == name);

    // ---- frames ----

    /// <summary>Once a frame while it is on the stage.</summary>
    public virtual void OnUpdate() { }

    internal void update()
    {
        OnUpdate();
        foreach (UIObject child in _children.ToArray())
            if (child is Component { isDisposed: false } component && component.parent == this)
                component.update();
    }

    // ---- building ----

    /// <summary>Runs when children, controllers and transitions are complete; of the parent's data only the name is there.</summary>
    public virtual void ConstructFromXML(ComponentLayout xml) { }

    /// <summary>Builds the whole component. What a layout's parent says about it comes later.</summary>
    internal void construct(ComponentLayout layout)
    {
        opaque = layout.capture;
        clip = layout.clip;
        data = layout.data;
        setSize(layout.width, layout.height);
        setPivot(layout.pivotX, layout.pivotY, layout.anchor);
        _builtWidth = layout.width;
        _builtHeight = layout.height;

        foreach (ControllerLayout controller in layout.controllers)
            _controllers.Add(new Controller(controller.name, controller.pages, controller.start) { owner = this });
        for (int i = 0; i < layout.children.Count; i++)
            addChild(buildChild(layout, i));
        for (int i = 0; i < layout.children.Count; i++)
            if (layout.children[i].group >= 0)
                ((Group)_children[layout.children[i].group]).add(_children[i]);
        mask = getChildAt(layout.mask);
        maskInverted = layout.maskInverted;
        connectPages(layout);
        foreach (TransitionLayout transition in layout.transitions)
            _transitions.Add(new Transition(this, transition));

        constructExtension(layout);
        ConstructFromXML(layout);
    }

    /// <summary>What a button, bar or list adds before the subclass's own step.</summary>
    protected virtual void constructExtension(ComponentLayout layout) { }

    static UIObject buildChild(ComponentLayout parent, int index)
    {
        ChildLayout layout = parent.children[index];
        UIObject child = UIFactory.createChild(layout);
        child.Setup_BeforeAdd(parent, index);
        child.apply(layout);
        child.Setup_AfterAdd(parent, index);
        return child;
    }

    void connectPages(ComponentLayout layout)
    {
        var all = new Dictionary<(int controller, int child, Property property), PageValues>();
        foreach (PageLayout page in layout.pages)
            foreach (SetLayout set in page.sets)
            {
                var key = (page.controller, set.child, set.of);
                if (!all.TryGetValue(key, out PageValues? values))
                    all.Add(key, values = new PageValues(_children[set.child], set.of));
                values.set(page.page, set.value);
            }
        foreach (var (key, values) in all)
        {
            _children[key.child].addPageValues(values);
            _controllers[key.controller].add(values);
        }
    }

    protected override void onSizeChanged()
    {
        float dx = width - _builtWidth, dy = height - _builtHeight;
        _builtWidth = width;
        _builtHeight = height;
        foreach (UIObject child in _children)
            child.follow(dx, dy);
    }

    public override void Dispose()
    {
        if (isDisposed)
            return;
        foreach (Transition transition in _transitions)
            transition.drop();
        base.Dispose();
        foreach (UIObject child in _children.ToArray())
            child.Dispose();
        _children.Clear();
    }
}
