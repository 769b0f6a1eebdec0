using Tarlo.Host;

namespace TarloEngine.Native;

/// <summary>What fingers do with the pages.</summary>
public partial class SPageView : IPointerTarget, IDragTarget
{
    private float _lastTouchPos, _touchD;
    /// <summary>How far the finger has swiped; negative towards the next page.</summary>
    private float _touchOffset;
    private bool _hasScroll, _isTouching;
    private int _touchId, _tweenIndex = -1, _changePageTweenIndex = -1;

    private bool isTurning => _changePageTweenIndex != -1;

    public void OnPointerDown(PointerEvent evt)
    {
        if (!touchEnable || _isTouching || isTurning)
            return;
        Tween.normal.kill(_tweenIndex);
        _tweenIndex = -1;
        _lastTouchPos = axisOf(evt);
        _touchD = _touchOffset = 0;
        _isTouching = true;
        _touchId = evt.pointerId;
        doDownAction(evt);
    }

    public void OnDrag(PointerEvent evt)
    {
        if (!_isTouching || evt.pointerId != _touchId)
            return;
        float delta = axisOf(evt) - _lastTouchPos;
        _lastTouchPos = axisOf(evt);
        _touchOffset += isVertical ? -delta : delta;
        _touchD = -delta;
        if (isTurning)
            return;
        if (!_hasScroll)
        {
            _hasScroll = true;
            doCancelAction(evt);
        }
        float step = _touchD * _scaleRadio;
        setScrollPos(_scrollPos + (_loop ? step : Resistance.limit(_scrollPos, step, _minRealPos, _maxRealPos, _maxOutDistance)));
        if (turn(_autoChangePageDistance))
            _touchOffset = 0;
    }

    public void OnPointerUp(PointerEvent evt)
    {
        if (!_isTouching || evt.pointerId != _touchId)
            return;
        bool wasSwipe = _hasScroll;
        _hasScroll = _isTouching = false;
        if (isTurning)
            return;
        if (!wasSwipe)
        {
            doUpAction(evt);
            setPage(_curPage, true);
        }
        else if (!turn(_changePageDistance))
            checkAndBack();
    }

    /// <summary>Turns the page when the swipe is long enough and there is one on that side.</summary>
    private bool turn(float distance)
    {
        if (Math.Abs(_touchOffset) <= distance)
            return false;
        int next = _curPage + (_touchOffset < 0 ? 1 : -1);
        if (!_loop && (next < 0 || next >= _totalPage))
            return false;
        setPage(next, false);
        return true;
    }

    private void checkAndBack()
    {
        Tween.normal.kill(_tweenIndex);
        _tweenIndex = -1;
        _hasScroll = false;
        float limit = Math.Clamp(_scrollPos, _minRealPos, _maxRealPos);
        if (limit == _scrollPos || _loop)
        {
            setPage(_curPage, false);
            return;
        }
        int duration = Resistance.getBackTime(_scrollPos - limit, _maxOutDistance, BackTime);
        if (duration < 1)
            setScrollPos(limit);
        else
            _tweenIndex = Tween.normal.create(_scrollPos, limit, duration, setScrollPos, () => _tweenIndex = -1, EaseType.Linear);
    }

    protected override void onDestroy()
    {
        Tween.normal.kill(_tweenIndex);
        Tween.normal.kill(_changePageTweenIndex);
    }

    protected override void forget()
    {
        base.forget();
        _init = _hasScroll = _isTouching = false;
        _tweenIndex = _changePageTweenIndex = -1;
    }

    protected internal override void removeListeners()
    {
        base.removeListeners();
        _newPageAction = null;
    }
}
