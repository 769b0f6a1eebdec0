using Tarlo.Host;

namespace Tarlo.Toolkit;

/// <summary>What a skeleton can do: its animations with their lengths in milliseconds, and its skins.</summary>
public sealed record SkeletonData(IReadOnlyDictionary<string, int> animations, IReadOnlyList<string> skins);

/// <summary>Plays a skeleton's animations: clock and notices are real; no screen shows one yet, so nothing is drawn.</summary>
public sealed class SkeletonAnimation(SkeletonData data) : SceneComponent
{
    private long _lastFrame;
    private float _time;

    public SkeletonData data { get; } = data;

    /// <summary>The animation on the track; empty in the setup pose.</summary>
    public string current { get; private set; } = "";

    public bool isLooping { get; private set; }
    public float timeScale = 1;
    public uint color = 0xFFFFFFFF;
    public bool flipX, flipY;

    public string skin { get; private set; } = "";

    /// <summary>Each time an animation has reached its end.</summary>
    public event Action<string>? completed;

    /// <summary>Starts an animation; false when there is none of that name.</summary>
    public bool play(string animation, bool loop)
    {
        if (!data.animations.ContainsKey(animation))
            return false;
        (current, isLooping, _time) = (animation, loop, 0);
        _lastFrame = Machine.current.clock.milliseconds;
        return true;
    }

    public void setToSetupPose() => current = "";

    public bool setSkin(string name)
    {
        if (!data.skins.Contains(name))
            return false;
        skin = name;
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
}
