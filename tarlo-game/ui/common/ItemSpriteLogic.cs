namespace TarloGame;

/// <summary>A sprite's card in a list, or an empty slot.</summary>
public partial class ItemSpriteLogic
{
    /// <summary>How the names of pictures end that each rarity has.</summary>
    internal static readonly string[] rarityNames = ["", "d", "c", "b", "a", "s", "ss", "sss"];

    /// <summary>The ground of a square cell with a sprite of this rarity.</summary>
    public static string getCellFrame(int rare) => "ui://Common/cell-frame-" + rarityNames[rare];

    /// <summary>0 for an empty slot.</summary>
    public long spriteSerialId { get; private set; }

    private static AreaBattleData run => GPlayer.data.adventure.curAreaBattleData;

    /// <param name="showType">One of <see cref="EnumSpriteShowType"/>.</param>
    public void onItemRender(int index, SList<long> sprites, int showType)
    {
        model.bgImg.visible = model.lockTip.visible = model.newSpriteTip.visible = model.rowBtn.visible = false;
        if (index >= sprites.size())
        {
            spriteSerialId = 0;
            model.stateController.selectedIndex = showType == EnumSpriteShowType.adventure ? EnumSpriteSelectState.unconfig : EnumSpriteSelectState.none;
            return;
        }
        setInfo(sprites[index]);
        if (showType != EnumSpriteShowType.uiSprite)
        {
            setSpriteSelectState(false);
            return;
        }
        model.bgImg.visible = AdventureSystemUtils.isInTeam(spriteSerialId);
        refreshSpriteTip();
    }

    /// <summary>Shows one sprite, outside of a list too.</summary>
    public void setInfo(long spriteSerialID)
    {
        spriteSerialId = spriteSerialID;
        setSpriteSelectState(SpriteSystemUtils.getSelectedSprite()?.serialID == spriteSerialID);
        if (SpriteSystemUtils.getSpriteDataBySerialId(spriteSerialID) is not { } sprite || GSpriteInfoConfig.getG(sprite.spriteCfgId) is not { } config)
            return;
        model.iconLoader.url = config.headUrl;
        model.eleLoader.url = GElementTypeConfig.getG(config.likeElement)!.iconUrl;
        refreshQuality(sprite);
        model.levelLb.text = "Lv." + sprite.level;
    }

    public void refreshQuality(SpriteData spriteData)
    {
        model.frameLoader.url = "ui://Common/sprite-frame-" + rarityNames[spriteData.rare];
        model.qualityLoader.url = GRareTypeConfig.getG(spriteData.rare)?.iconUrl ?? "";
    }

    public void setSpriteSelectState(bool isSelected) =>
        model.stateController.selectedIndex = isSelected ? EnumSpriteSelectState.selected : EnumSpriteSelectState.sprite;

    /// <summary>The marks of a new and of a protected sprite.</summary>
    public void refreshSpriteTip()
    {
        if (SpriteSystemUtils.getSpriteDataBySerialId(spriteSerialId) is not { } sprite)
            return;
        model.newSpriteTip.visible = sprite.newSprite;
        model.lockTip.visible = sprite.isLock;
    }

    // ---- the starting row ----

    /// <summary>Shows in which row the sprite begins, and lets a tap change it.</summary>
    public void setRowInfo()
    {
        model.rowBtn.visible = spriteSerialId > 0;
        if (model.rowBtn.visible)
            model.rowBtn.logic.refreshUI(spriteSerialId, run.rowMap.get(spriteSerialId), row => EventAdventureSpriteRowData.create(spriteSerialId, row).dispatch());
    }

    [BindSysEvent]
    private void onUpgrade(EventSpriteUpgradeData evt)
    {
        if (evt.spriteSerialId == spriteSerialId && SpriteSystemUtils.getSpriteDataBySerialId(spriteSerialId) is { } sprite)
            model.levelLb.text = "Lv." + sprite.level;
    }
}
