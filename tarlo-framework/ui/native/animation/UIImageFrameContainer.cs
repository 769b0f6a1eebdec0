/*
 * Advances a frame index in time and shows it through the object's ImageFrameContainer. play
 * registers onFrame with the TimeDriver; onFrame collects the elapsed time, lets step go on by one
 * frame when enough has passed, and then refreshes the picture. step raises the end, complete and
 * enter callbacks in that order. init has to come first, as it fetches the component and the frame
 * count.
 */
using Tarlo.Host;

namespace TarloEngine.Native;

/// <summary>Plays the sprites of its object one after the other.</summary>
public class UIImageFrameContainer : UIObject
{
    private ImageFrameContainer _imageFrameContainer = null!;
    /// <summary>
    /// The registration with the TimeDriver and the running state in one: -1 means stopped.
    /// </summary>
    private int _timeIndex = -1;
    /// <summary>-1 before the first step.</summary>
    private int _frame = -1;
    private int _frameTotal;
    /// <summary>
    /// _frameDelay is the milliseconds per frame, 33.3 at 30 fps; _frameTime collects time towards
    /// the next step in the same unit.
    /// </summary>
    private float _fps = 30, _frameDelay = 1000f / 30, _frameTime;
    private bool _isStopAtLast;
    private Action<UIImageFrameContainer, int>? _frameEnterCallBack, _frameEndCallBack;
    private Action<UIImageFrameContainer>? _completeCallBack;

    public UIImageFrameContainer() => type = UIElementType.ImageFrameContainer;

    public override void init(SceneObject obj)
    {
        base.init(obj);
        _imageFrameContainer = obj.get<ImageFrameContainer>()!;
        // Taken once; sprites given to the component later don't change the count until init runs
        // again.
        _frameTotal = _imageFrameContainer.getFrameTotal();
    }

    public override void dispose() => stop();

    public bool isStop => _timeIndex == -1;

    public void setFrameEnterCallBack(Action<UIImageFrameContainer, int>? action) => _frameEnterCallBack = action;
    public void setFrameEndCallBack(Action<UIImageFrameContainer, int>? action) => _frameEndCallBack = action;
    public void setCompleteCallBack(Action<UIImageFrameContainer>? action) => _completeCallBack = action;

    /// <summary>Shows a frame without going on from there.</summary>
    public void setFrame(int index) => _imageFrameContainer.frameTo(index);

    public void setFPS(float fps)
    {
        _fps = fps;
        resetFrameDelay();
    }

    public void resetFrameDelay() => _frameDelay = 1000 / _fps;

    public void play(bool isStopAtLast)
    {
        // After a stop at the end it begins anew.
        if (_frame >= _frameTotal)
            _frame = 0;
        _isStopAtLast = isStopAtLast;
        // Registers only when stopped; a second play would otherwise add a second onFrame and
        // double the pace.
        if (isStop && _frameTotal > 0)
            _timeIndex = TimeDriver.instance.setFrame(onFrame);
        refreshShow();
    }

    public void play(float fps, bool isStopAtLast)
    {
        setFPS(fps);
        play(isStopAtLast);
    }

    public void gotoAndPlay(int index, bool isStopAtLast)
    {
        setCurrent(index);
        play(isStopAtLast);
    }

    public void gotoAndPlay(int index, float fps, bool isStopAtLast)
    {
        setCurrent(index);
        play(fps, isStopAtLast);
    }

    public void gotoAndStop(int index)
    {
        setCurrent(index);
        stop();
        refreshShow();
    }

    /// <summary>
    /// The inner Max keeps the upper bound at 0 without sprites, as Math.Clamp throws when the
    /// maximum is below the minimum.
    /// </summary>
    private void setCurrent(int index) => _frame = Math.Clamp(index, 0, Math.Max(0, _frameTotal - 1));

    public void stop()
    {
        if (!isStop)
            TimeDriver.instance.clearFrame(_timeIndex);
        _timeIndex = -1;
    }

    private void onFrame(int delay)
    {
        if (isStop)
            return;
        _frameTime += delay;
        if (_frameTime >= _frameDelay)
        {
            // The rest is kept, so the pace holds on average: 40 ms at a delay of 33.3 leave 6.7.
            // A call makes one step at most, and a long delay is caught up in the following calls.
            _frameTime -= _frameDelay;
            step();
        }
        // A callback within step may have disposed of this object.
        if (gameObject != null)
            refreshShow();
    }

    private void step()
    {
        if (_frame >= 0)
            onFrameEnd(_frame);
        if (++_frame >= _frameTotal)
        {
            // First, so that a listener may play it again.
            if (_isStopAtLast)
                stop();
            else
                _frame = 0;
            // A listener that starts it again changes _frame: with 4 frames a stop leaves 4 here
            // and play sets 0. The frame is then the listener's, and the enter callback below is
            // skipped.
            int before = _frame;
            onComplete();
            if (_frame != before)
                return;
        }
        onFrameEnter(_frame);
    }

    protected virtual void onFrameEnter(int frame) => _frameEnterCallBack?.Invoke(this, frame);
    protected virtual void onFrameEnd(int frame) => _frameEndCallBack?.Invoke(this, frame);
    protected virtual void onComplete() => _completeCallBack?.Invoke(this);
    protected virtual void refreshShow() => _imageFrameContainer.frameTo(_frame);
}
