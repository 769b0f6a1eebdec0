/*
 * Wraps the skeleton component of one object: initObject binds it, playAction starts an animation
 * on it and dispose lets it go. The skeleton's completed event arrives in onCompleted, which
 * decides whether the over call runs. The methods that play or change the look do nothing without
 * a skeleton, but setSpeed needs one.
 */
using Tarlo.Host;
using Tarlo.Native;

namespace TarloEngine.Native;

/// <summary>Drives the skeleton of an object.</summary>
public sealed class SSkeletonAnimation
{
    private SkeletonAnimation? _skeleton;
    private readonly SMap<string, float> _durationDic = new();
    private string _action = "";
    private float _speed = 1;
    private bool _isLoop;
    private Action? _overCall;

    public bool inited() => _skeleton != null;

    public SkeletonAnimation? getSkeleton() => _skeleton;

    public void initObject(SceneObject obj)
    {
        // Releases a skeleton bound earlier, so that its event no longer arrives here and its
        // durations don't mix with the new ones.
        dispose();
        obj.active = true;
        _skeleton = obj.get<SkeletonAnimation>()!;
        _skeleton.timeScale = 1;
        // The durations come in milliseconds and are kept in seconds: 1500 becomes 1.5.
        foreach (var (name, milliseconds) in _skeleton.data.animations)
            _durationDic.put(name, milliseconds / 1000f);
        _skeleton.setToSetupPose();
        _skeleton.completed += onCompleted;
    }

    public void dispose()
    {
        if (_skeleton == null)
            return;
        _skeleton.completed -= onCompleted;
        _skeleton = null;
        _durationDic.clear();
        // The over call goes with the skeleton, so it has to be set again after a rebind.
        _overCall = null;
    }

    public void playAction(string action, bool isLoop) => playAction(action, 1, 0, isLoop);

    /// <summary>Plays from the beginning, whatever the start time.</summary>
    public void playAction(string action, float speed, float startTime, bool isLoop)
    {
        if (_skeleton == null)
            return;
        (_action, _isLoop) = (action, isLoop);
        // Action and loop flag are stored by now, so a completion raised during play is judged by
        // the new animation.
        setSpeed(speed);
        _skeleton.play(action, isLoop);
    }

    /// <summary>Runs at the end of an animation that doesn't loop.</summary>
    public void setActionOverCall(Action? func) => _overCall = func;

    /// <summary>Only while there is a skeleton.</summary>
    public void setSpeed(float speed)
    {
        _speed = speed;
        _skeleton!.timeScale = _speed;
    }

    public void setSkin(string name) => _skeleton?.setSkin(name);

    public void setColor(Color color)
    {
        if (_skeleton != null)
            _skeleton.color = color;
    }

    public void setScale(float scale)
    {
        if (_skeleton != null)
            _skeleton.owner.scale = new Vector3(scale, scale, 1);
    }

    public void setFlipX(bool flag)
    {
        if (_skeleton != null)
            _skeleton.flipX = flag;
    }

    public void pause() { }
    public void resume() { }

    private void onCompleted(string animation)
    {
        // Rounds of a loop are passed over, and so is the end of an animation other than the one
        // last asked for.
        if (!_isLoop && animation == _action)
            _overCall?.Invoke();
    }
}

/// <summary>The box that an animation's figure fills.</summary>
public sealed class AnimationBoxCollider : SceneComponent
{
    public Vector2 offset;
    public Vector2 size = Vector2.one;
    public string _animationName = "";
}
