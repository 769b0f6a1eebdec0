namespace TarloGame;

/// <summary>While a player waits long for the duel service, he is told so again and again.</summary>
internal sealed class ServiceWait
{
    private const int _interval = 2000;

    private int _timer = -1;

    public bool isRunning => _timer != -1;

    /// <summary>False while the last request is still under way: a second one would throw the player out of the room that the first has found.</summary>
    public bool begin()
    {
        if (isRunning)
            return false;
        _timer = TimeDriver.instance.setInterval(static _ => TopTextInfoLogic.show("正在连接，请稍候"), _interval);
        return true;
    }

    public void end()
    {
        if (isRunning)
            TimeDriver.instance.clearInterval(_timer);
        _timer = -1;
    }

    /// <summary>The board closes. Whoever doesn't wait for his place any more gives it up, or he would be in a room that he doesn't see.</summary>
    public void giveUp()
    {
        if (isRunning)
            EventPvpLeaveRoomData.create().dispatch();
        end();
    }
}
