namespace TarloGame;

/// <summary>While a player waits long for the duel service, he is told so again and again.</summary>
internal sealed class ServiceWait
{
    private const int _interval = 2000;

    private int _timer = -1;

    public bool isRunning => _timer != -1;

    public void begin()
    {
        end();
        _timer = TimeDriver.instance.setInterval(static _ => TopTextInfoLogic.show("正在连接，请稍候"), _interval);
    }

    public void end()
    {
        if (_timer != -1)
            TimeDriver.instance.clearInterval(_timer);
        _timer = -1;
    }
}
