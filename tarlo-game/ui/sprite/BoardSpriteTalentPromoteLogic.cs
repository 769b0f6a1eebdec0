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
        model.beforeLb.text = "原来：" + describe(talent.level - 1);
        model.descLb.text = describe(talent.level);
        model.beforeTalent.logic.onItemRender(copy(talent, talent.level - 1));
        model.afterTalent.logic.onItemRender(copy(talent, talent.level));
    }

    private string describe(int level) => GSpriteTalentLevelConfig.getG(SpriteSystemUtils.getSpriteTalentLevelId(showData.talentInfoData!.cfgId, level))?.describe ?? "";

    private static TalentInfoData copy(TalentInfoData talent, int level) => new() { cfgId = talent.cfgId, level = level, bornLevel = talent.bornLevel };
}
