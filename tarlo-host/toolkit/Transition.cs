using Tarlo.Layout;

namespace Tarlo.Toolkit;

/// <summary>
/// A component's animation. Each start reaches its completion exactly once, in one of the stage's steps,
/// unless it is stopped, started again or disposed before.
/// </summary>
public sealed class Transition
{
    private readonly Component _owner;
    private readonly TransitionLayout _layout;
    private readonly Dictionary<string, Action> _hooks = [];
    private readonly int _length;
    /// <summary>The children as they were built: code may move, add and remove some later.</summary>
    private readonly UIObject[] _targets;

    private Action? _completion;
    private float _time, _from, _to;
    private int _timesLeft;
    private bool _isBackwards;
    private int _run;
    /// <summary>No step of this round has passed: labels at its very beginning are still to come.</summary>
    private bool _isFresh;

    internal Transition(Component owner, TransitionLayout layout)
    {
        _owner = owner;
        _layout = layout;
        _targets = [.. owner.children];
        foreach (TrackLayout track in layout.tracks)
            _length = Math.Max(_length, track.keys[^1].at);
        foreach (LabelLayout label in layout.labels)
            _length = Math.Max(_length, label.at);
        if (layout.auto)
            play();
    }

    public string name => _layout.name;

    public bool isPlaying { get; private set; }

    public float timeScale = 1;

    /// <summary>Off, it follows the machine's time scale.</summary>
    public bool ignoreEngineTimeScale = true;

    /// <summary>Its length in milliseconds.</summary>
    public int length => _length;

    /// <summary>Starts from the beginning, as often as told (-1 endlessly); else as often as its layout says.</summary>
    public void play(Action? completion = null, int? times = null) => start(completion, times ?? _layout.times, 0, _length, false);

    /// <summary>Plays the part between two labels; an empty one is the beginning or the end.</summary>
    public void play(string fromLabel, string toLabel, Action? completion = null, int times = 1) =>
        start(completion, times, fromLabel == "" ? 0 : timeOf(fromLabel), toLabel == "" ? _length : timeOf(toLabel), false);

    public void playReverse(Action? completion = null) => start(completion, 1, 0, _length, true);

    /// <summary>Ends it without a completion. The tracks go to their end values, or stay where they are.</summary>
    public void stop(bool toEnd = true)
    {
        if (!isPlaying)
            return;
        drop();
        if (toEnd)
            apply(_isBackwards ? _from : _to);
    }

    /// <summary>Puts the targets where they are at a moment, without playing.</summary>
    internal void show(float time) => apply(time);

    /// <summary>Runs whenever the label is passed; replaces an earlier hook of that label.</summary>
    public void setHook(string label, Action hook) => _hooks[label] = hook;

    /// <summary>A label's time in seconds; 0 for an unknown one.</summary>
    public float getLabelTime(string label) => timeOf(label) / 1000f;

    private int timeOf(string label) => _layout.labels.Find(l => l.name == label)?.at ?? 0;

    internal void drop()
    {
        isPlaying = false;
        _completion = null;
        _run++;
        Stage.running.Remove(this);
    }

    private void start(Action? completion, int times, float from, float to, bool backwards)
    {
        drop();
        if (_owner.isDisposed)
            return;
        _completion = completion;
        _timesLeft = times;
        _from = from;
        _to = to;
        _isBackwards = backwards;
        _time = backwards ? to : from;
        _isFresh = true;
        isPlaying = true;
        Stage.running.Add(this);
        apply(_time);
    }

    /// <summary>One frame. A hook or the completion may stop it, start it again or dispose its component.</summary>
    internal void step(float milliseconds)
    {
        int run = _run;
        float before = _time;
        _time += milliseconds * timeScale * (ignoreEngineTimeScale ? 1 : Host.Machine.current.timeScale) * (_isBackwards ? -1 : 1);
        bool isOver = _isBackwards ? _time <= _from : _time >= _to;
        if (isOver)
            _time = _isBackwards ? _from : _to;
        // A mistake in a target's notice is told, and the completion still comes.
        Guard.run(static t => t.apply(t._time), this);
        if (run != _run)
            return;
        bool isFresh = _isFresh;
        _isFresh = false;
        startOthers(before, isFresh);
        foreach (LabelLayout label in _layout.labels)
        {
            if (isPassed(label.at, before, isFresh) && _hooks.TryGetValue(label.name, out Action? hook))
                Guard.run(hook);
            if (run != _run)
                return;
        }
        if (!isOver)
            return;
        if (_timesLeft < 0 || --_timesLeft > 0)
        {
            _time = _isBackwards ? _to : _from;
            _isFresh = true;
            return;
        }
        Action? completion = _completion;
        drop();
        Guard.run(completion);
    }

    private bool isPassed(int moment, float before, bool isFresh) => _isBackwards
        ? (moment < before || isFresh && moment == before) && moment >= _time
        : (moment > before || isFresh && moment == before) && moment <= _time;

    /// <summary>Sounds and other transitions begin when their moment is passed.</summary>
    private void startOthers(float before, bool isFresh)
    {
        foreach (TrackLayout track in _layout.tracks)
        {
            if (track.of is not (Property.Sound or Property.Transition))
                continue;
            foreach (KeyLayout key in track.keys)
            {
                if (!isPassed(key.at, before, isFresh))
                    continue;
                if (track.of == Property.Sound)
                    Stage.playSound(key.value.text!, key.value.x);
                else
                    (targetOf(track) as Component)?.getTransition(key.value.text!)?.play(null, (int)key.value.x);
            }
        }
    }

    private UIObject? targetOf(TrackLayout track) => track.child < 0 ? _owner : _targets[track.child];

    private void apply(float time)
    {
        bool wasAnimating = UIObject.isAnimating;
        UIObject.isAnimating = true;
        try
        {
            foreach (TrackLayout track in _layout.tracks)
            {
                if (time < track.keys[0].at || targetOf(track) is not { } target)
                    continue;
                PropertyValue value = valueAt(track, time);
                if (track is { child: < 0, of: Property.Place })
                    target.displace(value.x, value.y);
                else
                    target.setValue(track.of, value);
            }
        }
        finally
        {
            UIObject.isAnimating = wasAnimating;
        }
    }

    private PropertyValue valueAt(TrackLayout track, float time)
    {
        int next = 1;
        while (next < track.keys.Count && track.keys[next].at <= time)
            next++;
        PropertyValue value = track.keys[next - 1].value;
        if (next < track.keys.Count && track.of <= Property.Color)
        {
            KeyLayout a = track.keys[next - 1], b = track.keys[next];
            float progress = Ease.getEaseFunc(track.ease)(time - a.at, 0, 1, b.at - a.at);
            value.x = a.value.x + (b.value.x - a.value.x) * progress;
            value.y = a.value.y + (b.value.y - a.value.y) * progress;
            value.color = Colours.mix(a.value.color, b.value.color, progress);
        }
        return value;
    }
}
