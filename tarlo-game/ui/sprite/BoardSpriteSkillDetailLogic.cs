using Tarlo.Toolkit;

namespace TarloGame;

public partial class BoardSpriteSkillDetailData
{
    public bool viewOwn = true;
    public int skillId;
    /// <summary>The talents of the skill's owner; those that act on the skill are listed.</summary>
    public SList<TalentInfoData> specialTalentList = new();
    /// <summary>One of <see cref="EnumOriginActionType"/>.</summary>
    public int originActionType;
    /// <summary>The finger lies on the skill's button, and letting go casts it.</summary>
    public bool isCastOnRelease;
}

/// <summary>A skill explained in battle, over the side that it doesn't reach. Whoever opened it closes it.</summary>
public partial class BoardSpriteSkillDetailLogic
{
    private const float _shift = 300, _edge = 8;
    private const int _ownSide = 2;

    public override void onShow()
    {
        base.onShow();
        if (GBattleSkillConfig.getG(showData.skillId) is not { } skill)
            return;
        if (showData.originActionType != EnumOriginActionType.NONE)
        {
            bool isPlayers = showData.originActionType == EnumOriginActionType.SkillBtn;
            bool reachesTeam = isPlayers == (skill.skilltarget == _ownSide);
            model.content.y += reachesTeam ? -_shift : _shift;
        }
        model.hintLb.visible = showData.isCastOnRelease;
        model.skillDetail.fromController.selectedIndex = 0;
        model.skillDetail.logic.refreshUI(skill.key, showData.viewOwn);
        refreshSkillTalent(skill);
        keepAboveEnd();
    }

    /// <summary>Below the cards there is room for one talent or two.</summary>
    private void keepAboveEnd()
    {
        float end = (Stage.height - model.height) / 2 + model.talentList.y + model.talentList.height;
        if (model.talentList.visible)
            model.content.y -= Math.Max(0, end + _edge - Stage.height);
    }

    private void refreshSkillTalent(GBattleSkillConfig skill)
    {
        var talents = new SList<TalentInfoData>();
        foreach (TalentInfoData talent in showData.specialTalentList)
            if (skill.talentArr.Contains(talent.cfgId))
                talents.add(talent);
        model.talentList.visible = !talents.isEmpty();
        model.talentList.itemRenderer = (index, cell) =>
        {
            TalentInfoData talent = talents[index];
            if (GSpriteTalentConfig.getG(talent.cfgId) is { } row && GSpriteTalentLevelConfig.getG(SpriteSystemUtils.getSpriteTalentLevelId(talent.cfgId, talent.level)) is { } level)
                ((ItemSkillTalent)cell).descLb.text = row.name + "：" + level.describe;
        };
        model.talentList.numItems = talents.size();
        model.talentList.resizeToFit();
    }

    public override void onEnterStart()
    {
        base.onEnterStart();
        if (showData.originActionType != EnumOriginActionType.NONE)
            config.isHaveMask = false;
    }
}
