namespace TarloGame;

/// <summary>The mailbox, unread mails first.</summary>
public partial class BoardEmailLogic
{
    public override void onShow()
    {
        base.onShow();
        model.closeBtn.setClick(_ => dispose(-1));
        refresh();
    }

    private void refresh()
    {
        SList<EmailItem> mails = EmailSystemUtils.getAllEmails();
        model.emptyImg.visible = model.emptyLb.visible = mails.isEmpty();
        model.emailViewList.itemRenderer = (index, cell) => ((ItemEmail)cell).logic.setInfo(mails[index].id);
        model.emailViewList.numItems = mails.size();
    }

    [BindSysEvent]
    private void onGetEmailReward(EventGetEmailRewardData evt) => refresh();

    [BindSysEvent]
    private void onReadEmail(EventReadEmailData evt) => refresh();

    [BindSysEvent]
    private void onNewMail(EventRequestEmailData evt) => refresh();
}

/// <summary>A mail in the mailbox.</summary>
public partial class ItemEmailLogic
{
    private const int _second = 1000, _decade = 315_360_000;

    private int _emailID;
    /// <summary>When the mail expires, in milliseconds; 0 for one that stays.</summary>
    private long _expiry;
    private long _shownMinutes;

    private long _curRemainTime => _expiry - UserSystemUtils.getCurServerTimeMillis();

    public void setInfo(int emailID)
    {
        _emailID = emailID;
        if (EmailSystemUtils.getEmailByID(emailID) is not { } mail)
            return;
        model.stateController.selectedIndex = mail.is_new ? EnumItemEmailState.unread : EnumItemEmailState.read;
        (model.titleLb.text, model.contentLb.text) = (mail.title ?? "", mail.subtitle ?? "");
        long left = mail.expire_time - UserSystemUtils.getCurServerTimeMillis() / _second;
        _expiry = mail.is_top > 0 || left > _decade ? 0 : mail.expire_time * _second;
        if (_expiry > 0)
            showRemainTime();
        else
            model.tipLb.text = mail.is_top > 0 ? "永久置顶" : "长期有效";
        model.setClick(_ => BoardEmailDetailLogic.show(new BoardEmailDetailData { emailID = _emailID }, null));
    }

    public override void onUpdate(int delay)
    {
        base.onUpdate(delay);
        if (_expiry > 0 && _curRemainTime / TimeUtils.minuteTime != _shownMinutes)
            showRemainTime();
    }

    private void showRemainTime()
    {
        long left = _curRemainTime;
        _shownMinutes = left / TimeUtils.minuteTime;
        model.tipLb.text = _shownMinutes < 1 ? "剩余：1分" : "剩余：" + stringTools.setSecondToShopTime(left / _second);
    }
}
