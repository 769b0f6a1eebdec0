namespace TarloGame;

/// <summary>The duel island: the way into a room of one's own or of a friend, and gifts for duels fought.</summary>
public partial class BoardPvpLogic
{
    private const int _connectAfter = 500;

    private readonly ServiceWait _wait = new();

    public override void onShow()
    {
        base.onShow();
        model.createRoomBtn.setClick(_ => createRoom());
        model.joinRoomBtn.setClick(_ => open(static () => BoardPvpJoinLogic.show(null)));
        model.closeBtn.setClick(static _ => dispose(-1));
        model.giftBtn.setClick(_ => open(static () => BoardPvpRewardLogic.show(null)));
        model.iconLoader.url = GConstant.islandShowUrl;
        model.descLb.text = GConstant.islandDescribe;
        model.explainBtn.setClick(_ => open(MeetingPlace.explain));
        model.aloneLb.visible = MeetingPlace.isAlone;
        refreshBadge();
        TimeDriver.instance.setTimeOut(static () => EventPvpInitData.create().dispatch(), _connectAfter);
    }

    public override void onDispose()
    {
        base.onDispose();
        _wait.giveUp();
    }

    /// <summary>Nothing while the room is on its way: that would still lie there after it.</summary>
    private void open(Action board)
    {
        if (!_wait.isRunning)
            board();
    }

    private void createRoom()
    {
        if (_wait.begin())
            EventPvpCreateRoomData.create().dispatch();
    }

    private void refreshBadge() => model.giftBtn.redPointTip.visible = PvpSystemUtils.isGiftCanReceive();

    [BindSysEvent]
    private void onReward(EventPvpRewardData evt) => refreshBadge();

    [BindSysEvent]
    private void onConnected(EventPvpInitResultData evt)
    {
        if (evt.result.code == 0)
            return;
        TopTextInfoLogic.refuse("请稍后重试");
        dispose(-1);
        if (MainC.mainApp.serviceAddress is { } named)
            BoardMessageBoxLogic.show(SharedAddress.tellSilence(named), "失败", "", "", null, null);
    }

    [BindSysEvent]
    private void onRoomCreated(EventPvpCreateRoomResultData evt)
    {
        _wait.end();
        if (evt.result.code == 0)
            BoardPvpInviteLogic.enter();
        else
            TopTextInfoLogic.refuse(evt.result.message!);
    }
}
