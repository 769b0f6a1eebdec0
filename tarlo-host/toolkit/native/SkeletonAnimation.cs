using System.Numerics;
using Tarlo.Host;
using Tarlo.Toolkit;
using Vector2 = Tarlo.Host.Vector2;

namespace Tarlo.Native;

/// <summary>Plays a skeleton's animations, drawn in the middle of its object.</summary>
public class SkeletonAnimation : Graphic
{
    private long _lastFrame;
    private float _time;
    private SkeletonData _data = new(new Dictionary<string, int>(), []);
    private Component? _figure;
    private Transition? _playing;

    public SkeletonData data
    {
        get => _data;
        set
        {
            _data = value;
            _figure?.Dispose();
            _figure = value.figure == "" ? null : UIFactory.create(value.figure);
            (current, skin, _playing) = ("", "", null);
        }
    }

    public SkeletonAnimation() => isTarget = false;

    public SkeletonAnimation(SkeletonData data) : this() => this.data = data;

    /// <summary>The animation on the track; empty in the setup pose.</summary>
    public string current { get; private set; } = "";

    public bool isLooping { get; private set; }
    public float timeScale = 1;
    public bool flipX, flipY;

    public string skin { get; private set; } = "";

    /// <summary>Each time an animation has reached its end.</summary>
    public event Action<string>? completed;

    /// <summary>Starts an animation; false when there is none of that name.</summary>
    public bool play(string animation, bool loop)
    {
        if (!data.animations.ContainsKey(animation))
            return false;
        (current, isLooping, _time, _playing) = (animation, loop, 0, _figure?.getTransition(animation));
        _lastFrame = Machine.current.clock.milliseconds;
        return true;
    }

    public void setToSetupPose()
    {
        current = "";
        for (int i = 0; i < _figure?.transitions.Count; i++)
            _figure.transitions[i].show(0);
    }

    public bool setSkin(string name)
    {
        if (!data.skins.Contains(name))
            return false;
        skin = name;
        if (_figure?.getController("skin") is { } controller)
            controller.selectedPage = name;
        return true;
    }

    protected internal override void update()
    {
        if (current == "")
            return;
        long now = Machine.current.clock.milliseconds;
        _time += (now - _lastFrame) * timeScale;
        _lastFrame = now;
        string playing = current;
        int length = Math.Max(1, data.animations[playing]);
        _playing?.show(Math.Min(_time, length));
        while (current == playing && _time >= length)
        {
            _time -= length;
            if (!isLooping)
                current = "";
            completed?.Invoke(playing);
            // The notice may have started the same one again.
            if (!isLooping)
                return;
        }
    }

    public override void draw(DrawList list, in DrawState state, Vector2 size)
    {
        if (_figure == null)
            return;
        for (int i = 0; i < _figure.numChildren; i++)
            if (_figure.getChildAt(i) is Toolkit.Image part)
                part.color = color.toRgba() | 0xFF;
        Matrix3x2 matrix = Matrix3x2.CreateTranslation(-_figure.width / 2, -_figure.height / 2)
            * Matrix3x2.CreateScale(flipX ? -1 : 1, flipY ? -1 : 1)
            * Matrix3x2.CreateTranslation(size.x / 2, size.y / 2) * state.matrix;
        _figure.draw(list, new DrawState(matrix, state.alpha * color.a, state.greyed));
    }

    protected internal override void onDestroy() => _figure?.Dispose();

    protected internal override SceneComponent copy()
    {
        var copy = (SkeletonAnimation)Activator.CreateInstance(GetType())!;
        (copy.enabled, copy.color, copy.isTarget, copy.timeScale, copy.flipX, copy.flipY) = (enabled, color, isTarget, timeScale, flipX, flipY);
        copy.data = _data;
        copy.setSkin(skin);
        return copy;
    }
}

/// <summary>A skeleton within the interface, which gets its data later than its object.</summary>
public sealed class SkeletonGraphic : SkeletonAnimation
{
    /// <summary>Played from the beginning; empty for the setup pose.</summary>
    public string startingAnimation = "";

    public bool isInitialized { get; private set; }

    /// <summary>Puts it into its first state; a second time only when asked to overwrite.</summary>
    public void initialize(bool overwrite)
    {
        if (isInitialized && !overwrite)
            return;
        isInitialized = true;
        setToSetupPose();
        if (startingAnimation != "")
            play(startingAnimation, true);
    }
}
