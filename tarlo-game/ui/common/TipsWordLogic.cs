using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloGame;

public partial class TipsWordData
{
    public string words = "";
    /// <summary>What they are about; they stand above it, or below.</summary>
    public UIObject? thing;
}

/// <summary>A few words about something small, for as long as a finger rests on it.</summary>
public partial class TipsWordLogic
{
    private const float _margin = 28, _gap = 10;
    private const int _restTime = 600;

    /// <summary>Lets a thing explain itself. The words are asked for with each touch.</summary>
    public static void explain(UIObject thing, Func<string> words)
    {
        thing.onTouchBegin.set(touch =>
        {
            touch.captureTouch();
            open(thing, words());
        });
        thing.onTouchEnd.set(static _ => dispose(-1));
    }

    /// <summary>The same for a thing that a tap uses: the words come once a finger rests on it, and letting go is no tap then. For a thing's whole life.</summary>
    public static void explainHeld(UIObject thing, Func<string> words, Action<EventContext> tap)
    {
        int timer = 0;
        bool isRead = false;
        thing.onTouchBegin.add(touch =>
        {
            touch.captureTouch();
            stop();
            isRead = false;
            timer = TimeDriver.instance.setTimeOut(() =>
            {
                timer = 0;
                isRead = !thing.isDisposed;
                if (isRead)
                    open(thing, words());
            }, _restTime);
        });
        thing.onTouchEnd.add(_ =>
        {
            stop();
            if (isRead)
                dispose(-1);
        });
        thing.setClick(context =>
        {
            if (!isRead)
                tap(context);
        });

        void stop()
        {
            if (timer != 0)
                TimeDriver.instance.clearTimeOut(timer);
            timer = 0;
        }
    }

    public static void open(UIObject thing, string words) => show(new TipsWordData { thing = thing, words = words }, null);

    public override void onShow()
    {
        base.onShow();
        config.isCenter = false;
        model.wordsLb.text = showData.words;
        model.height = model.wordsLb.height + _margin;
        if (showData.thing is not { isDisposed: false } thing)
            return;
        Vector2 corner = thing.localToRoot(default), end = thing.localToRoot(new Vector2(thing.width, thing.height));
        float above = corner.y - model.height - _gap;
        model.setXY((corner.x + end.x - model.width) / 2, above > 0 ? above : end.y + _gap);
        HeldTip.keepInside(model, model.width, model.height);
    }
}
