namespace TarloEngine;

/// <summary>The game's server. A request that has an answer waits for it, and no other of that kind goes meanwhile.</summary>
public class GameServer : BaseServer
{
    private int _currentRequestMid = -1;
    private int[]? _currentResponses;
    private long _requestRecordTime;
    private bool _isShowDelayUI;

    /// <summary>The player has been waiting for long enough to be told.</summary>
    public bool isShowDelayUI => _isShowDelayUI;

    private bool isWaiting => _currentRequestMid > 0;

    // ---- requests that wait for their answer ----

    public override bool checkRequestBind(int mid)
    {
        if (_messageBind.get(mid) is not { } responses)
            return true;
        if (isWaiting)
        {
            _isShowDelayUI = true;
            return false;
        }
        _currentRequestMid = mid;
        _currentResponses = responses;
        _requestRecordTime = Ctrl.getFixedTimer();
        _isShowDelayUI = false;
        return true;
    }

    public override void checkResponseUnbind(int mid)
    {
        if (isWaiting && _currentResponses!.Contains(mid))
            clearRequestBind();
    }

    public override void onFrame(int delay)
    {
        base.onFrame(delay);
        if (!isWaiting)
            return;
        // Not by the game's clock, which may be set back.
        long passed = Ctrl.getFixedTimer() - _requestRecordTime;
        if (passed >= CommonSetting.showNetDelayMaxTime)
            clearRequestBind();
        else if (passed >= CommonSetting.showNetDelayMinTime)
            _isShowDelayUI = true;
    }

    /// <summary>Waits for nothing any more.</summary>
    public void clear() => toCancelRequestBind();

    public void toCancelRequestBind()
    {
        if (isWaiting)
            clearRequestBind();
    }

    public void cancelRequestBind(int mid)
    {
        if (_currentRequestMid == mid)
            clearRequestBind();
    }

    public void clearRequestBind()
    {
        _currentRequestMid = -1;
        _currentResponses = null;
        _requestRecordTime = 0;
        _isShowDelayUI = false;
    }

    // ---- the connection ----

    protected override void onConnect() => GameC.main.connectGameSuccess();

    protected override void onConnectFailed()
    {
        Ctrl.printForIO("连接失败一次");
        if (GameC.main.isRunning())
            GameC.main.connectGameFailed();
    }

    protected override void onClose()
    {
        Ctrl.log("客户端连接断开");
        if (GameC.main.isRunning())
            GameC.main.onGameSocketClosed();
    }
}
