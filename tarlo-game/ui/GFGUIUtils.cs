using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>What screens do alike: switch behind the cover, shrink under the finger, follow the battle's speed.</summary>
public static class GFGUIUtils
{
    private const float _pressedScale = 0.9f;
    private const int _quietFrames = 3, _patience = 20_000;

    /// <summary>
    /// Closes the cover, lets the caller switch the screens behind it, and opens it again after the delay. From the call on nothing
    /// beneath takes a tap or the back key: a second tap would run the switch twice.
    /// </summary>
    /// <param name="hideOver">Gets what it must call when the switch is done.</param>
    public static void showWithTransform(Action<Action<bool>> hideOver, int delayTime = 1)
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
        void open()
        {
            // What the switch has left goes back to the system while nothing moves, and not in the middle of a fight.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, true, true);
            SystemTransformSceneLogic.dispose(viewID);
        }

        var data = new SystemTransformSceneData
        {
            overFunc = () =>
            {
                // The cover stands and catches everything itself.
                unlock();
                change(hideOver, _ => TimeDriver.instance.setTimeOut(() => whenAllIsThere(open), Math.Max(1, delayTime)));
            },
        };
        viewID = SystemTransformSceneLogic.show(data, isShown =>
        {
            if (isShown)
                return;
            // No cover: the switch runs without it.
            unlock();
            change(hideOver, static _ => { });
        });
    }

    /// <summary>Switches the screens. A fault in that is answered like a screen that can't be built, or the door would stay shut for good.</summary>
    private static void change(Action<Action<bool>> hideOver, Action<bool> over)
    {
        bool isAnswered = false;
        try
        {
            hideOver(answer);
        }
        catch (Exception e)
        {
            Ctrl.errorLog("[GFGUIUtils.showWithTransform]", e);
            answer(false);
        }

        void answer(bool isShown)
        {
            if (isAnswered)
                return;
            isAnswered = true;
            over(isShown);
        }
    }

    /// <summary>
    /// Runs once what a new screen shows has been loaded: its pictures are only asked for when it is first drawn, so a few frames
    /// must pass without a load. Whatever takes too long isn't waited for.
    /// </summary>
    public static void whenAllIsThere(Action action)
    {
        int quietFrames = 0, waited = 0, frame = 0;
        frame = TimeDriver.instance.setFrame(delay =>
        {
            waited += delay;
            quietFrames = LoadControl.isLoading ? 0 : quietFrames + 1;
            if (quietFrames < _quietFrames && waited < _patience)
                return;
            TimeDriver.instance.clearFrame(frame);
            action();
        });
    }

    /// <summary>The same for a screen that the player can't do without: if it can't be built, a message offers to try again.</summary>
    public static void enterScreen(Action<Action<bool>> open, int delayTime = 1) => showWithTransform(over => change(open, isShown =>
    {
        over(isShown);
        if (!isShown)
            SystemMessageLogic.show("界面加载失败", "", "重试", "退出", () => enterScreen(open, delayTime), GameC.main.exitGame);
    }), delayTime);

    /// <summary>Lets transitions run at the battle's speed: faster while the player wants it so, and as they were built again after that.</summary>
    public static void transitionAddBattleSpeedUp(params ReadOnlySpan<Transition> transitions)
    {
        foreach (Transition transition in transitions)
            (transition.ignoreEngineTimeScale, transition.timeScale) = (false, BattleSystemUtils.getBattleSpeed());
    }

    /// <summary>Lets an object shrink while it is pressed. Replaces its touch handlers.</summary>
    public static void addTouchEffect(UIObject target)
    {
        // An animation may change the scale during the press: each ends at rest again.
        float x = target.scaleX, y = target.scaleY;
        target.onTouchBegin.set(context =>
        {
            target.setScale(x * _pressedScale, y * _pressedScale);
            context.captureTouch();
        });
        target.onTouchEnd.set(_ => target.setScale(x, y));
    }
}
