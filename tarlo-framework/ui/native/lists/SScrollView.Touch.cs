using Tarlo.Host;

namespace TarloEngine.Native;

/// <summary>What fingers do with the list: pull, fling, let it come to rest.</summary>
public partial class SScrollView : IPointerTarget, IDragTarget
{
    private float _lastTouchPos, _touchSpeed, _touchD;
    private int _frameControlIndex = -1, _touchId;
    protected int _tweenIndex = -1;
    private bool _hasScroll, _isTouching, _lockScroll;
    /// <summary>The finger pressed a cell; one that caught a flying list did not.</summary>
    private bool _hasPressed;

    /// <summary>Fingers don't move it.</summary>
    public bool lockScroll
    {
        get => _lockScroll;
        set
        {
            _lockScroll = value;
            if (value)
                stopSpeed();
        }
    }

    public void OnPointerDown(PointerEvent evt)
    {
        if (!touchEnable || _isTouching)
            return;
        _isTouching = true;
        _touchId = evt.pointerId;
        _hasPressed = !_hasScroll;
        if (_hasPressed)
            doDownAction(evt);
    }

    public void OnPointerUp(PointerEvent evt)
    {
        if (!_isTouching || evt.pointerId != _touchId)
            return;
        if (_hasPressed && !_hasScroll)
            doUpAction(evt);
        _isTouching = false;
    }

    public void OnBeginDrag(PointerEvent evt)
    {
        if (!_isTouching || evt.pointerId != _touchId)
            return;
        stopSpeed();
        Tween.normal.kill(_tweenIndex);
        _lastTouchPos = axisOf(evt);
        _touchD = 0;
        OnDrag(evt);
    }

    public void OnDrag(PointerEvent evt)
    {
        if (!_isTouching || evt.pointerId != _touchId)
            return;
        _touchD = -(axisOf(evt) - _lastTouchPos);
        _lastTouchPos = axisOf(evt);
        if (!_hasScroll)
        {
            _hasScroll = true;
            doCancelAction(evt);
        }
        if (!_lockScroll)
            setScrollPos(_scrollPos + getAddPos(_touchD * _scaleRadio), true);
    }

    public void OnEndDrag(PointerEvent evt)
    {
        if (!_hasScroll || evt.pointerId != _touchId)
            return;
        if (_lockScroll)
            _hasScroll = false;
        else
            startSpeed(_touchD * SpeedRatio);
    }

    /// <summary>The part of a step that is left of it: the further beyond an end, the harder it gets.</summary>
    private float getAddPos(float step) => _loop ? step : Resistance.limit(_scrollPos, step, _minRealPos, _maxRealPos, _maxOutDistance);

    private void startSpeed(float speed)
    {
        stopSpeed();
        if (Math.Abs(speed) <= SpeedBegin)
        {
            checkAndBack();
            return;
        }
        _touchSpeed = Math.Clamp(speed, -SpeedMax, SpeedMax);
        _frameControlIndex = TimeDriver.instance.setFrame(onSpeedFrame);
    }

    public void stopSpeed()
    {
        if (_frameControlIndex != -1)
            TimeDriver.instance.clearFrame(_frameControlIndex);
        _frameControlIndex = -1;
        _touchSpeed = 0;
    }

    private void onSpeedFrame(int delay)
    {
        bool isTooFar = !_loop && (_scrollPos > _maxRealPos + _maxOutDistance || _scrollPos < _minRealPos - _maxOutDistance);
        float step = getAddPos(_touchSpeed);
        if (Math.Abs(_touchSpeed) <= SpeedEnd || isTooFar || step == 0)
        {
            stopSpeed();
            checkAndBack();
            // Last, so that a listener may move the list from where it rests.
            _endAction?.Invoke();
            return;
        }
        setScrollPos(_scrollPos + step, true);
        float speed = _touchSpeed - _touchSpeed * SpeedDis;
        if (!_loop && _scrollPos > _maxRealPos && speed > 0)
            speed = Math.Max(0, speed - OutSpeedDis);
        else if (!_loop && _scrollPos < _minRealPos && speed < 0)
            speed = Math.Min(0, speed + OutSpeedDis);
        _touchSpeed = speed;
    }

    /// <summary>Comes back from beyond an end, or to the nearest whole line.</summary>
    private void checkAndBack()
    {
        _hasScroll = false;
        if (_loop)
            return;
        Tween.normal.kill(_tweenIndex);
        float target = Math.Clamp(_scrollPos, _minRealPos, _maxRealPos);
        int duration;
        if (target != _scrollPos)
            duration = Resistance.getBackTime(_scrollPos - target, _maxOutDistance, BackTime);
        else if (AlignGrid && pitch > 0)
        {
            float lines = MathF.Round(distanceOf(_scrollPos) / pitch) * pitch;
            target = Math.Clamp(positionAt(lines), _minRealPos, _maxRealPos);
            duration = (int)(Math.Abs(_scrollPos - target) * AlignTime / pitch);
        }
        else
            return;
        if (duration < 1)
            setScrollPos(target, true);
        else
            _tweenIndex = Tween.normal.create(_scrollPos, target, duration, value => setScrollPos(value, true), null, EaseType.Linear);
    }

    protected override void onDestroy()
    {
        stopSpeed();
        Tween.normal.kill(_tweenIndex);
    }

    protected override void forget()
    {
        base.forget();
        _init = _hasScroll = _isTouching = false;
        _frameControlIndex = _tweenIndex = -1;
        _touchSpeed = 0;
    }

    protected internal override void removeListeners()
    {
        base.removeListeners();
        _newPageAction = null;
        _progressChangeAction = null;
        _scrollChangeAction = null;
        _endAction = null;
    }
}

/// <summary>How views give way to a finger beyond their ends.</summary>
internal static class Resistance
{
    /// <param name="band">How far it can be pulled at all.</param>
    public static float limit(float position, float step, float min, float max, float band)
    {
        float wanted = position + step, excess;
        if (step > 0 && wanted > max)
            excess = wanted - max;
        else if (step < 0 && wanted < min)
            excess = min - wanted;
        else
            return step;
        if (band <= 0)
            return (step > 0 ? max : min) - position;
        float share = excess / band;
        return share >= 1 ? 0 : share > 0 ? (1 - share) * step : step;
    }

    /// <summary>The milliseconds that the way back takes.</summary>
    public static int getBackTime(float excess, float band, int longest) => Math.Abs(band) < 0.1f ? 0 : Math.Min(longest, (int)(Math.Abs(excess) * longest / band));
}
