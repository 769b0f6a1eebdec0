using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>
/// How a button of the operation menu is pressed: a tap, a rest of the finger, or a finger that slides off. Only one of them is
/// pressed at a time.
/// </summary>
public partial class OperateBtnLogic
{
    private const int _holdTime = 301;

    /// <summary>The square of how far a finger goes before it counts as gone.</summary>
    private const float _outDistance = 5000;

    /// <summary>The button that owns the press.</summary>
    private static OperateBtnLogic? _pressed;

    private Vector2 _startPos;
    private int _heldFor;
    private bool _isOnHold;

    /// <summary>The finger is where it went down, or back there.</summary>
    public bool isInComp { get; private set; } = true;

    /// <summary>What a press does. Sliding off ends what resting began; who slides back can rest anew, or let go for a tap.</summary>
    public Action? onClick, onLongPress, onTouchStart, onTouchEnd, onFirstMoveOut;

    public override void onShow()
    {
        base.onShow();
        model.btn.onTouchBegin.set(onBegin);
        model.btn.onTouchMove.set(onMove);
        model.btn.onTouchEnd.set(onEnd);
    }

    private void onBegin(EventContext context)
    {
        if (_pressed != null)
            return;
        _pressed = this;
        _startPos = new Vector2(context.x, context.y);
        (_heldFor, _isOnHold, isInComp) = (0, true, true);
        context.captureTouch();
        onTouchStart?.Invoke();
    }

    private void onMove(EventContext context)
    {
        float x = context.x - _startPos.x, y = context.y - _startPos.y;
        bool isNear = x * x + y * y < _outDistance;
        if (_pressed != this || isNear == isInComp)
            return;
        (_heldFor, _isOnHold, isInComp) = (0, isNear, isNear);
        if (!isNear)
            onFirstMoveOut?.Invoke();
    }

    public override void onUpdate(int delay)
    {
        base.onUpdate(delay);
        if (_pressed != this || !_isOnHold || (_heldFor += delay) < _holdTime)
            return;
        _isOnHold = false;
        onLongPress?.Invoke();
    }

    private void onEnd(EventContext context)
    {
        if (_pressed != this)
            return;
        onMove(context);
        release();
        if (isInComp && !context.isCancelled)
            onClick?.Invoke();
    }

    /// <summary>Ends a press, also one whose finger is still down: it must neither block the other buttons nor leave its card open.</summary>
    public void release()
    {
        if (_pressed != this)
            return;
        _pressed = null;
        onTouchEnd?.Invoke();
    }

    public override void onDispose()
    {
        base.onDispose();
        release();
    }
}
