namespace TarloSystem;

/// <summary>Mail: fetched from the online service at the start and every ten minutes.</summary>
public partial class EmailSystem : BaseSystem<SDEmailData>
{
    private const int _intervalTime = 600000;

    private int _timeOutSerialID;

    /// <summary>The handle of the next poll's timer, 0 for none.</summary>
    public int timeOutSerialID => _timeOutSerialID;

    public override void onInitSystem()
    {
        base.onInitSystem();
        requestServer();
    }

    public override void onDispose()
    {
        base.onDispose();
        if (_timeOutSerialID != 0)
            TimeDriver.instance.clearTimeOut(_timeOutSerialID);
        _timeOutSerialID = 0;
    }

    /// <summary>The next poll is set before this one is sent, so that they go on whatever the service answers.</summary>
    private void requestServer()
    {
        _timeOutSerialID = TimeDriver.instance.setTimeOut(requestServer, _intervalTime);
        CLHttpServerRequest.requestEmail(saveData.maxId, reply =>
        {
            EmailSystemUtils.addEmail(reply);
            EventRequestEmailData.create().dispatch();
        }, error => Ctrl.errorLog("[EmailSystem.requestEmail] 请求邮件失败！" + error));
    }

    /// <summary>What this game doesn't know stays in the mail for a later one.</summary>
    [BindSysEvent]
    private void onGetEmailReward(EventGetEmailRewardData evt)
    {
        if (EmailSystemUtils.getEmailByID(evt.emailID) is not { is_draw: false } mail)
            return;
        var rewards = new SList<RewardData>();
        EmailItemAttachment[] unknown = [.. (mail.attachment ?? []).Where(gift => !ForeignRewards.add(rewards, gift.configId, gift.count, gift.resType))];
        if (!rewards.isEmpty() && !UserSystemUtils.sendReward(rewards, EnumSendRewardType.email))
            return;
        if (unknown.Length > 0)
            mail.attachment = unknown;
        else
            (mail.is_new, mail.is_draw) = (false, true);
    }

    [BindSysEvent]
    private void onReadEmail(EventReadEmailData evt)
    {
        if (EmailSystemUtils.getEmailByID(evt.emailID) is { } mail)
            mail.is_new = false;
    }
}
