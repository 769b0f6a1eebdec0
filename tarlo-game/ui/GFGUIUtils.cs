using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>What screens do alike: switch behind the cover, shrink under the finger, follow the battle's speed.</summary>
public static class GFGUIUtils
{
    private const float _pressedScale = 0.9f;

    /// <summary>
    /// Closes the cover, lets the caller switch the screens behind it, and opens it again after the delay. From the call on nothing
    /// beneath takes a tap or the back key: a second tap would run the switch twice.
    /// </summary>
    /// <param name="hideFunc">Gets what it must call when the switch is done.</param>
    public static void showWithTransform(Action<Action<bool>> hideFunc, int delay = 1)
    {
        object owner = new();
        Stage.lockTouch(owner);
        GameC.fgui.backLocks++;
        bool isLocked = true;
        void unlock()
        {
            if (!isLocked)
                return;
            isLocked = false;
            GameC.fgui.backLocks--;
            Stage.unlockTouch(owner);
        }

        int viewID = -1;
        var data = new SystemTransformSceneData
        {
            overFunc = () =>
            {
                // The cover stands and catches everything itself.
                unlock();
                hideFunc(_ => TimeDriver.instance.setTimeOut(() => SystemTransformSceneLogic.dispose(viewID), Math.Max(1, delay)));
            },
        };
        viewID = SystemTransformSceneLogic.show(data, isShown =>
        {
            if (isShown)
                return;
            // No cover: the switch runs without it.
            unlock();
            hideFunc(static _ => { });
        });
    }

    /// <summary>The same for a screen that the player can't do without: if it can't be built, a message offers to try again.</summary>
    public static void enterScreen(Action<Action<bool>> open, int delay = 1) => showWithTransform(over => open(isShown =>
    {
        over(isShown);
        if (!isShown)
            SystemMessageLogic.show("界面加载失败", "", "重试", "退出", () => enterScreen(open, delay), GameC.main.exitGame);
    }), delay);

    /// <summary>Lets transitions run at the battle's speed: faster while the player wants it so, and as they were built again after that.</summary>
    public static void transitionAddBattleSpeedUp(params ReadOnlySpan<Transition> transitions)
    {
        foreach (Transition transition in transitions)
            (transition.ignoreEngineTimeScale, transition.timeScale) = (false, BattleSystemUtils.getBattleSpeed());
    }

    /// <summary>Lets an object shrink while it is pressed. Replaces its touch handlers.</summary>
    public static void addTouchEffect(UIObject target)
    {
        target.onTouchBegin.set(context =>
        {
            target.setScale(target.scaleX * _pressedScale, target.scaleY * _pressedScale);
            context.captureTouch();
        });
        target.onTouchEnd.set(_ => target.setScale(target.scaleX / _pressedScale, target.scaleY / _pressedScale));
    }
}
