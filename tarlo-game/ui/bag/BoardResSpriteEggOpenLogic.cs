namespace TarloGame;

public partial class BoardResSpriteEggOpenData
{
    /// <summary>The egg that was opened; 0 when it has been seen opening.</summary>
    public int spriteEggID;
    public long spriteSerialID;
    /// <summary>It shows what a second draw has brought.</summary>
    public bool isReRandomOpen;
    /// <summary>Who would come at a second draw.</summary>
    public SpriteData? randomSpriteData;
}

/// <summary>Who came out of the egg: keep it, let it go, or draw once more.</summary>
public partial class BoardResSpriteEggOpenLogic
{
    private const float _light = 0.4f, _lightOfTalent = 0.1f, _gap = 12;

    private bool _isHatching;

    /// <summary>The rarity of the sprite that is shown.</summary>
    internal int shownRare { get; private set; }

    public override void onShow()
    {
        base.onShow();
        SpriteData sprite = SpriteSystemUtils.getSpriteDataBySerialId(showData.spriteSerialID)!;
        shownRare = sprite.rare;
        GSpriteInfoConfig species = GSpriteInfoConfig.getG(sprite.spriteCfgId)!;
        GElementTypeConfig element = GElementTypeConfig.getG(species.likeElement)!;
        GRareTypeConfig rare = GRareTypeConfig.getG(sprite.rare)!;
        refreshInfo(species, element);
        if (showData.spriteEggID == 0)
            greet();
        else
            hatch();
        model.lightLoader.alpha = _light + _lightOfTalent * sprite.talentData.talentSerialIdList.size();
        model.qualityLoader.url = rare.iconUrl;
        model.sBaseCount.logic.setInfo(species.likeElement, GRareType.S);
        model.ssBaseCount.logic.setInfo(species.likeElement, GRareType.SS);
        model.sssBaseCount.logic.setInfo(species.likeElement, GRareType.SSS);
        bool isHigh = sprite.rare >= GRareType.S;
        model.openTipLb.visible = isHigh;
        if (isHigh)
            model.openTipLoader.url = rare.eggOpenTip;
        bool canRedraw = isHigh && !showData.isReRandomOpen;
        bool canRelease = !isHigh && GPlayer.data.user.settingData.quickRelease == 1;
        model.refreshSpriteBtn.visible = canRedraw;
        model.releaseBtn.visible = model.leftGroup.visible = canRelease;
        if (canRelease)
            showLeft(SpriteSystemUtils.getSpriteReleaseRes(sprite));
        model.stateController.selectedIndex = canRedraw ? EnumOpenSpriteEggType.random : canRelease ? EnumOpenSpriteEggType.reOpen : EnumOpenSpriteEggType.ok;

        model.okBtn.setClick(_ =>
        {
            // A second tap would begin the fading anew.
            model.inert = true;
            model.hide.play(() =>
            {
                dispose(-1);
                EventHideEggOpenPageData.create().dispatch();
            });
        });
        model.refreshSpriteBtn.setClick(_ => BoardNormalAdLogic.offer(GAdvertType.RefreshSprite, () =>
        {
            dispose(-1);
            EventRefreshSpriteByAdData.create(sprite, showData.randomSpriteData).dispatch();
        }));
        model.releaseBtn.setClick(_ =>
        {
            SpriteFarewellLogic.release(sprite, species.likeElement);
            dispose(-1);
        });
        model.explainBtn.setClick(_ => BoardExplainLogic.open(EnumExplainType.spriteDrop));
        model.iconLoader.setClick(_ =>
        {
            SpriteDetailData detail = SpriteSystemUtils.buildSpriteDetailData(sprite);
            detail.openType = EnumSpriteDetailOpenType.openEgg;
            BoardSpriteDetailLogic.show(new BoardSpriteDetailData { detailData = detail }, null);
        });
    }

    /// <summary>No question follows the button, so what the sprite would leave stands below it.</summary>
    private void showLeft(SList<RewardData> left)
    {
        model.leftList.itemRenderer = (index, cell) => ((ItemRes)cell).logic.setInfo(left[index]);
        model.leftList.numItems = left.size();
    }

    private void refreshInfo(GSpriteInfoConfig species, GElementTypeConfig element)
    {
        (model.nameLb.text, model.iconLoader.url) = (species.name, species.bodyUrl);
        model.eleLoader.x = model.nameLb.x + (model.nameLb.width - model.nameLb.textWidth) / 2 - model.eleLoader.width - _gap;
        (model.eleLoader.url, model.bgLoader.url, model.lightLoader.url) = (element.iconUrl, element.openEggBgUrl, element.openEggLightUrl);
    }

    /// <summary>The egg rocks, cracks, and only then shows who was in it.</summary>
    private void hatch()
    {
        model.eggLoader.url = GResConfig.getG(showData.spriteEggID)?.iconUrl ?? "";
        model.hatch.setHook("crack", static () => GameC.fgui.playCommonSound("ui_crack", 1));
        model.hatch.setHook("open", () =>
        {
            GameC.fgui.playCommonSound("ui_hatch", 1);
            ScreenEffects.play(model, "effects/hatch", model.iconLoader);
        });
        _isHatching = true;
        model.hatch.play(greet);
    }

    /// <summary>Nobody leaves before the sprite stands there. Then a tap beside the board keeps it.</summary>
    public override bool onBack() => !_isHatching && base.onBack();

    private void greet()
    {
        _isHatching = false;
        model.light.play();
        if (shownRare >= GRareType.S)
            ScreenEffects.celebrate(model, shownRare, model.iconLoader);
    }
}
