namespace TarloGame;

public partial class BoardSpriteSimpleDetailData
{
    public int spriteId;
    public int areaId;
}

/// <summary>A kind of sprite that lives in an area, which the player can wish for.</summary>
public partial class BoardSpriteSimpleDetailLogic
{
    public override void onShow()
    {
        base.onShow();
        model.hopeBtn.setClick(_ =>
        {
            wish(showData.spriteId);
            TopTextInfoLogic.show("当前精灵获得概率提升");
        });
        model.unhopeBtn.setClick(_ => wish(0));
        refreshUI();
    }

    private void refreshUI()
    {
        if (GSpriteInfoConfig.getG(showData.spriteId) is not { } config || AdventureSystemUtils.getAdventureAreaData(showData.areaId) is not { } area)
            return;
        GElementTypeConfig? element = GElementTypeConfig.getG(config.likeElement);
        model.titleBgLoader.url = element?.skillInfoBoardUrl ?? "";
        model.iconLoader.url = config.headUrl;
        model.eleLoader.url = model.ele2Loader.url = element?.iconUrl ?? "";
        model.nameLb.text = config.name;
        model.levelLb.setVar("level", "1").flushVars();
        model.atkLb.text = config.atk.ToString();
        model.hpLb.text = config.hp.ToString();
        if (config.describe != "")
            model.descLb.text = config.describe;
        model.skill.logic.renderSkillList(config, true, EnumSpriteSkillFrom.spriteDetail);
        refreshHopeBtnState(area);
    }

    private void refreshHopeBtnState(AdventureAreaData area)
    {
        model.hopeBtn.visible = area.hopeSpriteId != showData.spriteId;
        model.unhopeBtn.visible = !model.hopeBtn.visible;
    }

    private void wish(int spriteId)
    {
        EventAdventureAreaHopeData.create(showData.areaId, EnumAdventureAreaHopeType.sprite, spriteId).dispatch();
        dispose(-1);
    }
}
