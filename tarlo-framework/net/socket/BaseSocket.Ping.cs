namespace TarloEngine;

public partial class BaseSocket
{
    /// <summary>For each unanswered ping, the number that the next request had. Answers come in the order of the questions.</summary>
    private readonly SQueue<short> _pingSendIndexes = new();
    /// <summary>Seconds without a frame from the server.</summary>
    private volatile int _pingTimePass;
    private bool _pingSending;
    /// <summary>Counts the seconds to the next ping, and numbers it.</summary>
    private int _pingIndex;
    private long _sendPingTime;
    private int _ping = -1;

    /// <summary>Milliseconds to the server and back; −1 while unknown.</summary>
    public int getPing() => _ping;

    public void refreshPingTime() => _pingTimePass = 0;

    private void pingOnSecond()
    {
        if (++_pingIndex >= TarloSetting.pingTime)
        {
            _pingIndex = 0;
            sendPingRequest();
        }
        if (!TarloSetting.needPingCut || ++_pingTimePass <= TarloSetting.pingKeepTime)
            return;
        Ctrl.warnLog("连接超时,强制关闭");
        _pingTimePass = 0;
        closeForIO(Close_TimeOut);
    }

    private void sendPingRequest()
    {
        if (_pingSending)
            _ping = -1;
        _pingSending = true;
        _sendPingTime = Ctrl.getTimer();
        // While reconnecting, the requests that wait go out behind this ping.
        _pingSendIndexes.offer(_reconnecting ? _confirmedIndex : _sendMsgIndex);
        sendAbs(PingRequest.create(++_pingIndex));
    }

    internal void onRePing(int index)
    {
        refreshPingTime();
        _pingSending = false;
        _ping = index == _pingIndex ? (int)(Ctrl.getTimer() - _sendPingTime) : -1;
        // The server reads in order: it has received all that was sent before the ping.
        if (!_pingSendIndexes.isEmpty())
            _confirmedIndex = _pingSendIndexes.poll();
        sendAbs(AckPingRequest.create(index));
    }

    private void clearPing()
    {
        _pingTimePass = 0;
        _pingSending = false;
        _ping = -1;
        _pingSendIndexes.clear();
    }
}
