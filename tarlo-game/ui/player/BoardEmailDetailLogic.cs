using System.Globalization;
using Tarlo.Host;

namespace TarloGame;

public partial class BoardEmailDetailData
{
    public int emailID;
}

/// <summary>An opened mail, with what lies in it.</summary>
public partial class BoardEmailDetailLogic
{
    public override void onShow()
    {
        base.onShow();
        model.okBtn.setClick(_ => dispose(-1));
        if (EmailSystemUtils.getEmailByID(showData.emailID) is not { } mail)
            return;
        EmailItemAttachment[] gifts = mail.attachment ?? [];
        if (gifts.Length == 0 && mail.is_new)
            EventReadEmailData.create(mail.id).dispatch();
        model.stateController.selectedIndex = gifts.Length > 0 ? EnumBoardEmailState.reward : EnumBoardEmailState.normal;
        model.rewardController.selectedIndex = mail.is_draw ? EnumBoardEmailRewardState.normal : EnumBoardEmailRewardState.getReward;
        model.okBtn.visible = gifts.Length == 0 || mail.is_draw;
        model.titleLb.text = mail.title ?? "";
        model.contentLb.contentLb.text = mail.content ?? "";
        model.contentLb.contentLb.onClickLink.set(context => Machine.current.openUrl((string)context.data!));
        model.rewardList.itemRenderer = (index, cell) => show((ItemEmailReward)cell, gifts[index], mail.is_draw);
        model.rewardList.numItems = gifts.Length;
        model.getBtn.setClick(_ =>
        {
            EventGetEmailRewardData.create(mail.id).dispatch();
            dispose(-1);
        });
    }

    private static void show(ItemEmailReward cell, EmailItemAttachment gift, bool isTaken)
    {
        int id = int.TryParse(gift.configId, CultureInfo.InvariantCulture, out int known) ? known : 0;
        cell.getMask.visible = isTaken;
        cell.iconLoader.url = gift.resType switch
        {
            EnumRewardType.stone => GStoneConfig.getG(id)?.commonIcon,
            EnumRewardType.item => GItemConfig.getG(id)?.iconUrl,
            _ => GResConfig.getG(id)?.iconUrl,
        } ?? "";
        cell.numLb.text = "+" + gift.count;
    }
}
