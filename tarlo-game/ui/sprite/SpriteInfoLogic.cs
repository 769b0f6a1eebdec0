namespace TarloGame;

/// <summary>The first page about a sprite: level, life, attack, skills, and its protection from release.</summary>
public partial class SpriteInfoLogic
{
    private SpriteData selectSpriteData = null!;

    public override void onShow()
    {
        base.onShow();
        model.title.navController.selectedIndex = EnumSpriteInfoNavType.info;
        model.descriptionBtn.setClick(_ => onDescriptionBtn());
        model.lockBtn.setClick(_ =>
        {
            bool isLock = model.lockBtn.selected;
            EventSpriteLockData.create(isLock).dispatch();
            TopTextInfoLogic.show(isLock ? "精灵已锁定" : "精灵已解锁");
        });
    }

    private void onDescriptionBtn() =>
        BoardSpriteDetailLogic.show(new BoardSpriteDetailData { detailData = SpriteSystemUtils.buildSpriteDetailData(selectSpriteData) }, null);

    public void refreshUI(SpriteData sprite, GSpriteInfoConfig config)
    {
        selectSpriteData = sprite;
        refreshSpriteInfo(config);
    }

    private void refreshSpriteInfo(GSpriteInfoConfig config)
    {
        model.skill.logic.renderSkillList(config, true, EnumSpriteSkillFrom.spriteInfo);
        model.lockBtn.selected = selectSpriteData.isLock;
        model.descLb.text = config.describe;
        refreshSpriteLevelInfo();
    }

    public void refreshSpriteLevelInfo()
    {
        AttributePackage attributes = SpriteSystemUtils.createPlayerAttriutePackageData(selectSpriteData);
        model.levelLb.text = selectSpriteData.level.ToString();
        model.hpLb.text = SpriteTexts.whole(attributes[GAttributeType.Hp]);
        model.atkLb.text = SpriteTexts.whole(attributes[GAttributeType.Atk]);
    }
}
