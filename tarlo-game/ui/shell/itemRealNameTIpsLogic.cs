namespace TarloGame;

/// <summary>Says what is wrong with the form, and fades.</summary>
public partial class itemRealNameTIpsLogic
{
    private const int waitTime = 3000, _fadeTime = 500;

    private int timeIndex, tweenIndex;

    public void showTips(string text)
    {
        stop();
        model.tipsLb.text = text;
        model.alpha = 1;
        timeIndex = TimeDriver.instance.setTimeOut(() =>
        {
            timeIndex = 0;
            tweenIndex = Tween.normal.create(1, 0, _fadeTime, alpha => model.alpha = alpha, null, EaseType.Linear);
        }, waitTime);
    }

    public override void onDispose()
    {
        base.onDispose();
        stop();
    }

    private void stop()
    {
        if (timeIndex > 0)
            TimeDriver.instance.clearTimeOut(timeIndex);
        Tween.normal.kill(tweenIndex);
        timeIndex = 0;
    }
}
