namespace TarloGame;

/// <summary>Says what is wrong with the form, and fades.</summary>
public partial class itemRealNameTIpsLogic
{
    private const int _showTime = 3000, _fadeTime = 500;

    private int _timer, _tween;

    public void showTips(string text)
    {
        stop();
        model.tipsLb.text = text;
        model.alpha = 1;
        _timer = TimeDriver.instance.setTimeOut(() =>
        {
            _timer = 0;
            _tween = Tween.normal.create(1, 0, _fadeTime, alpha => model.alpha = alpha, null, EaseType.Linear);
        }, _showTime);
    }

    public override void onDispose()
    {
        base.onDispose();
        stop();
    }

    private void stop()
    {
        if (_timer > 0)
            TimeDriver.instance.clearTimeOut(_timer);
        Tween.normal.kill(_tween);
        _timer = 0;
    }
}
