namespace TarloGame;

/// <summary>Counts down while the teams travel, and begins the duel when both have come.</summary>
public partial class BoardPvpCountDownLogic
{
    private const int _step = 1010, _patience = -15;

    private int time = 3;
    private int timerId;

    public override void onShow()
    {
        base.onShow();
        model.countdownAni.setHook("over", count);
        model.countdownAni.play();
        timerId = TimeDriver.instance.setInterval(_ => check(), _step);
    }

    public override void onDispose()
    {
        base.onDispose();
        TimeDriver.instance.clearInterval(timerId);
    }

    /// <summary>Nobody closes it: the duel begins, or the room is given up.</summary>
    public override bool onBack() => false;

    private void count()
    {
        time--;
        model.timeLb.text = Math.Max(0, time).ToString();
        if (time >= 0)
            model.countdownAni.play();
    }

    private void check()
    {
        if (DYPvpData.shareData.breakReason is not "" and var reason)
        {
            giveUp();
            BoardMessageBoxLogic.show(reason, "", "", "", null, null);
            return;
        }
        if (time > 0)
            return;
        // Who only claims to be there has sent no team.
        if (DYPvpData.shareData.enemySpriteDataSuccess && PvpSystemUtils.getPhase(PvpSystemUtils.getOwnPlayerData()) >= EnumPvpPlayerPhase.enterGame
            && PvpSystemUtils.getPhase(PvpSystemUtils.getEnemyPlayerData()) >= EnumPvpPlayerPhase.enterGame)
        {
            dispose(-1);
            EventPvpStartBattleData.create().dispatch();
            return;
        }
        if (time == 0 || --time > _patience)
            return;
        giveUp();
        TopTextInfoLogic.show("网络异常");
    }

    private static void giveUp()
    {
        dispose(-1);
        EventPvpLeaveRoomData.create().dispatch();
    }
}
