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
        model.emailViewList.itemRenderer = (index, cell) => ((ItemEmail)cell).logic.setInfo(mails[index]);
        model.emailViewList.numItems = mails.size();
    }

    [BindSysEvent]
    private void onReward(EventGetEmailRewardData evt) => refresh();

    [BindSysEvent]
    private void onRead(EventReadEmailData evt) => refresh();
}

/// <summary>A mail in the mailbox.</summary>
public partial class ItemEmailLogic
{
    private const int _second = 1000, _decade = 315_360_000;

    public void setInfo(EmailItem mail)
    {
        model.stateController.selectedIndex = mail.is_new ? EnumItemEmailState.unread : EnumItemEmailState.read;
        (model.titleLb.text, model.contentLb.text) = (mail.title ?? "", mail.subtitle ?? "");
        long left = mail.expire_time - UserSystemUtils.getCurServerTimeMillis() / _second;
        model.tipLb.text = mail.is_top > 0 ? "永久置顶" : left > _decade ? "长期有效" : "剩余：" + stringTools.setSecondToShopTime(left);
        model.setClick(_ => BoardEmailDetailLogic.show(new BoardEmailDetailData { emailID = mail.id }, null));
    }
}
