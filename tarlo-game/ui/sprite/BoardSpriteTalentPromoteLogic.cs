namespace TarloGame;

public partial class BoardSpriteTalentPromoteData
{
    public SpriteData? spriteData;
    /// <summary>It has its new level already.</summary>
    public TalentInfoData? talentInfoData;
}

/// <summary>Shows a talent before and after its break-through. A tap closes it.</summary>
public partial class BoardSpriteTalentPromoteLogic
{
    public override void onShow()
    {
        base.onShow();
        model.setClick(_ => dispose());
        if (showData.talentInfoData is not { } talent)
            return;
        model.descLb.text = GSpriteTalentLevelConfig.getG(SpriteSystemUtils.getSpriteTalentLevelId(talent.cfgId, talent.level))?.describe ?? "";
        model.beforeTalent.logic.onItemRender(copy(talent, talent.level - 1));
        model.afterTalent.logic.onItemRender(copy(talent, talent.level));
    }

    private static TalentInfoData copy(TalentInfoData talent, int level) => new() { cfgId = talent.cfgId, level = level, bornLevel = talent.bornLevel };
}
