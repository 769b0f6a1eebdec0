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
    /// <summary>What the attachments take of the letter's height.</summary>
    private const float _attachments = 228;
    private const float _shortText = 120;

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
        model.contentLb.logic.setInfo(mail.content ?? "");
        fit(gifts.Length > 0 ? 0 : _attachments);
        model.rewardList.itemRenderer = (index, cell) => ((ItemEmailReward)cell).logic.setInfo(gifts[index], mail.is_draw);
        model.rewardList.numItems = gifts.Length;
        model.getBtn.setClick(_ =>
        {
            EventGetEmailRewardData.create(mail.id).dispatch();
            if (!mail.is_draw)
                TopTextInfoLogic.refuse("有附件更新游戏后才能领取");
            dispose(-1);
        });
    }

    /// <summary>A letter is as tall as its text, as far as there is room; the rest can be scrolled to.</summary>
    /// <param name="free">What the text may take besides its own place.</param>
    private void fit(float free)
    {
        float place = model.contentLb.height, text = Math.Clamp(model.contentLb.contentLb.textHeight, _shortText, place + free);
        model.height += text - place - free;
        model.contentLb.height = text;
    }
}

/// <summary>The text of an opened mail; its links open in the browser.</summary>
public partial class ItemEmailDetailLogic
{
    public void setInfo(string content)
    {
        model.contentLb.text = content;
        model.contentLb.onClickLink.set(static context => Machine.current.openUrl((string)context.data!));
    }
}

/// <summary>What lies in a mail.</summary>
public partial class ItemEmailRewardLogic
{
    public void setInfo(EmailItemAttachment gift, bool isTaken)
    {
        int id = int.TryParse(gift.configId, CultureInfo.InvariantCulture, out int known) ? known : 0;
        model.getMask.visible = isTaken;
        var face = RewardFace.of(gift.resType, id);
        model.iconLoader.url = face.icon;
        if (face.name != "")
            TipsWordLogic.explain(model, () => face.count(gift.count));
        model.numLb.text = "+" + gift.count;
    }
}
