namespace TarloGame;

public partial class TipsSpriteTalentDetailData
{
    public TalentInfoData? talentInfoData;
    public Action<TipsSpriteTalentDetail>? posCb;
}

/// <summary>A talent explained beside the finger.</summary>
public partial class TipsSpriteTalentDetailLogic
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
            HeldTip.keepInside(model, model.gTalent.width, model.gTalent.height, model.arrowImg2);
        if (showData.talentInfoData is not { } talent)
            return;
        model.nameLb.text = GSpriteTalentConfig.getG(talent.cfgId)?.name ?? "";
        model.descLb.text = GSpriteTalentLevelConfig.getG(SpriteSystemUtils.getSpriteTalentLevelId(talent.cfgId, talent.level))?.describe ?? "";
        model.talentType.logic.refreshUI(talent);
    }
}
