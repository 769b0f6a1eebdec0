using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>Shows one step of the tutorial at a time: a darkened screen, a window over what matters, a text and a hand.</summary>
public partial class TopGuideCompLogic
{
    private const int _slideTime = 300, _fadeTime = 200;
    private const int _fromBelow = 2;
    private const float _handOverlap = 60, _handShare = 0.4f;
    private const float _away = 1000;

    private GGuideConfig _step = null!;
    private UIObject? _touchGo, _highLightGo;
    private Rect _highLightRect;
    private bool moveInFinished;
    private int showTweenTag1, showTweenTag2, _tipTimer, _untilOffer;

    private GuideCompContent content => model.guideContent;

    private bool isShowing => GuideSystemUtils.currGuideID > 0 && model.content.visible;

    public override void onShow()
    {
        base.onShow();
        // Cut out of the darkness alone: hand and text may reach into the window.
        Component darkness = content.mask;
        (darkness.mask, darkness.maskInverted) = (content.btnMask, true);
        darkness.setClick(_ => goOn());
        content.guideHand.sortingOrder = 1;
        model.handBoard.setClick(_ => goOn());
        Stage.clicked += onClicked;
    }

    public override void onDispose()
    {
        base.onDispose();
        Stage.clicked -= onClicked;
        hideGuideContent();
    }

    /// <summary>A step lights what comes next: the back key would take it away.</summary>
    public override bool onBack() => !isShowing;

    // ---- a step begins ----

    [BindSysEvent]
    private void onTriggerGuideEvent(EventTriggerGuideData evt)
    {
        if (GuideSystemUtils.currGuideID > 0)
            return;
        if (GGuideConfig.getG(evt.guideID) is not { } step)
        {
            Ctrl.errorLog("[TopGuideComp] no row for the step " + evt.guideID);
            return;
        }
        hideGuideContent();
        _step = step;
        GuideSystemUtils.currGuideID = evt.guideID;
        setGuideAreaSize(evt);
        content.desText.text = step.content;
        showTip(false);
        if (step.isTouch == 1)
            _tipTimer = TimeDriver.instance.setTimeOut(() =>
            {
                _tipTimer = 0;
                showTip(true);
            }, Math.Max(step.touchDelayTime, 1));
        playShowGuideLayer();
    }

    /// <summary>What the window lies over, and whether it takes the taps: the player taps the thing itself, or anything.</summary>
    private void setGuideAreaSize(EventTriggerGuideData evt)
    {
        (_touchGo, _highLightGo) = (evt.touch, _step.isTouch != 0 ? evt.highLight : null);
        if (_touchGo == null && _highLightGo == null)
            _highLightRect = getFixedWindow(evt);
        model.handBoard.touchable = _step.isTouch == 1;
    }

    private Rect getFixedWindow(EventTriggerGuideData evt)
    {
        if (_step.highLightSize.Length < 2 || evt.highLightPoint == default)
            return evt.highLightRect;
        float width = _step.highLightSize[0], height = _step.highLightSize[1];
        return new Rect(evt.highLightPoint.x - width / 2, evt.highLightPoint.y - height / 2, width, height);
    }

    private void playShowGuideLayer()
    {
        Rect window = getGuidePostion();
        placeWindow(new Rect(-_away, 0, window.width, window.height));
        model.content.visible = true;
        float x = _step.textOffset[0];
        // A board may still be on its way in: the text comes to where the window will be.
        showTweenTag1 = Tween.normal.create(x - _away, x, _slideTime, place => content.textContent.setXY(place, getTextPlace(getGuidePostion())), () =>
        {
            showTweenTag1 = 0;
            fadeIn();
        }, EaseType.OutQuad);
        content.textContent.setXY(x - _away, getTextPlace(window));
    }

    private float getTextPlace(Rect window) => (window.height > 0 ? window.y : 0) + _step.textOffset[1];

    private void fadeIn()
    {
        placeWindow(getGuidePostion());
        showTweenTag2 = Tween.normal.create(0.6f, 1, _fadeTime, alpha => content.guideHand.alpha = alpha, () =>
        {
            showTweenTag2 = 0;
            moveInFinished = true;
            if (_step.isHand != 0)
                content.guideHand.guideAnim.play();
        }, EaseType.Linear);
    }

    private void showTip(bool isShown)
    {
        content.tapContinueTips.visible = content.arrow.visible = isShown;
        if (isShown)
            content.continueAnim.play();
        else
            content.continueAnim.stop();
    }

    // ---- while it stands ----

    public override void onUpdate(int delay)
    {
        base.onUpdate(delay);
        if (!isShowing)
        {
            if ((_untilOffer -= delay) <= 0)
            {
                _untilOffer = GuideSteps.interval;
                GuideSteps.offer();
            }
            return;
        }
        if (moveInFinished && _step.isTouch == 0 && (_touchGo == null || !GuideSteps.isReachable(_touchGo, true)))
        {
            // What the player should tap is gone, and the darkness would swallow every touch. The step comes back with its thing.
            hideGuideContent();
            GuideSystemUtils.currGuideID = -1;
            return;
        }
        // A skill that is held shows its card, which lies below the darkness.
        content.alpha = BoardSpriteSkillDetailLogic.isOpen ? 0 : 1;
        Rect window = getGuidePostion();
        if (_touchGo != null && _step.isTouch == 0)
            placeHand(window);
        if (moveInFinished && window.width > 0)
            placeWindow(window);
    }

    private void placeHand(Rect window)
    {
        GuideHandAnimCom hand = content.guideHand;
        float overlap = Math.Min(_handOverlap, window.height * _handShare);
        hand.scaleY = _step.isHand == _fromBelow ? -1 : 1;
        hand.setXY(window.x + (window.width - hand.width) / 2, _step.isHand == _fromBelow ? window.y + window.height - overlap : window.y + overlap - hand.height);
    }

    private Rect getGuidePostion()
    {
        if ((_touchGo ?? _highLightGo) is not { } target)
            return _highLightRect;
        if (target.isDisposed)
            return default;
        Rect area = convertTopCompPosByGObject(target, model);
        if (_touchGo != null || _step.highLightSize.Length < 2)
            return area;
        float width = _step.highLightSize[0], height = _step.highLightSize[1];
        return new Rect(area.x + (area.width - width) / 2, area.y + (area.height - height) / 2, width, height);
    }

    /// <summary>Where an object lies in another one's coordinates.</summary>
    public static Rect convertTopCompPosByGObject(UIObject thing, UIObject root) => thing.transformRect(new Rect(0, 0, thing.width, thing.height), root);

    private void placeWindow(Rect window)
    {
        foreach (UIObject part in (ReadOnlySpan<UIObject>)[content.btnMask, model.handBoard])
        {
            part.setSize(window.width, window.height);
            part.setXY(window.x, window.y);
        }
    }

    // ---- and ends ----

    private void goOn()
    {
        if (isShowing && _step.isTouch == 1 && content.tapContinueTips.visible)
            BattleGuideHandle.hideGuideLayerByGuideID();
    }

    /// <summary>The step is over before what it asked for happens, so the next one can follow from that.</summary>
    private void onClicked(UIObject hit)
    {
        if (isShowing && _step.isTouch == 0 && _touchGo != null && GuideSteps.isWithin(hit, _touchGo))
            BattleGuideHandle.hideGuideLayerByGuideID();
    }

    [BindSysEvent]
    private void onHideGuideLayerMaskEvent(EventHideGuideLayerMaskData evt)
    {
        if (GuideSystemUtils.currGuideID < 0)
            return;
        hideGuideContent();
        EventGuideSetPassedData.create(evt.guideID).dispatch();
        _untilOffer = GuideSteps.getPauseAfter(evt.guideID);
    }

    private void hideGuideContent()
    {
        _touchGo = _highLightGo = null;
        _highLightRect = default;
        moveInFinished = false;
        Tween.normal.kill(showTweenTag1);
        Tween.normal.kill(showTweenTag2);
        if (_tipTimer > 0)
            TimeDriver.instance.clearTimeOut(_tipTimer);
        showTweenTag1 = showTweenTag2 = _tipTimer = 0;
        content.guideHand.guideAnim.stop();
        content.guideHand.setXY(_away, 0);
        model.content.visible = false;
    }
}
