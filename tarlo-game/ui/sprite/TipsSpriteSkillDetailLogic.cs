namespace TarloGame;

public partial class TipsSpriteSkillDetailData
{
    public int skillId;
    public bool viewOwn = true;
    /// <summary>Places the tip beside what it explains.</summary>
    public Action<TipsSpriteSkillDetail>? posCb;
}

/// <summary>A skill explained beside the finger.</summary>
public partial class TipsSpriteSkillDetailLogic
{
    public override void onShow()
    {
        base.onShow();
        config.isCenter = showData.posCb == null;
        refreshUI();
    }

    private void refreshUI()
    {
        showData.posCb?.Invoke(model);
        if (!config.isCenter)
            HeldTip.keepInside(model, model.content.width, model.content.height);
        model.skillDetail.logic.refreshUI(showData.skillId, showData.viewOwn);
    }
}
