using Tarlo.Host;

namespace Tarlo.Native;

/// <summary>Values by name that steer how an object moves.</summary>
public sealed class Animator : SceneComponent
{
    private readonly Dictionary<string, float> _parameters = [];

    public void setBool(string name, bool value) => setFloat(name, value ? 1 : 0);
    public void setInteger(string name, int value) => setFloat(name, value);
    public void setFloat(string name, float value) => _parameters[name] = value;

    /// <summary>Plays the skeleton's animation of that name once. Without one the trigger stays set.</summary>
    public void setTrigger(string name)
    {
        if (owner.get<SkeletonAnimation>()?.play(name, false) != true)
            setBool(name, true);
    }

    public float getFloat(string name) => _parameters.GetValueOrDefault(name);

    protected internal override SceneComponent copy()
    {
        var copy = new Animator { enabled = enabled };
        foreach (var (name, value) in _parameters)
            copy.setFloat(name, value);
        return copy;
    }
}
