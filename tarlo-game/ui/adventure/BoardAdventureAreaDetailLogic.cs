namespace TarloGame;

public partial class BoardAdventureAreaDetailData
{
    public int areaId;
}

/// <summary>An area of the map: its level, and what can be found there.</summary>
public partial class BoardAdventureAreaDetailLogic
{
    public override void onShow()
    {
        base.onShow();
        model.closeBtn.setClick(_ => dispose(-1));
        model.downBtn.setClick(_ => askToLower());
        model.explainBtn.setClick(_ => BoardExplainLogic.open(EnumExplainType.adventureArea));
        showLevel();
        if (GAdventureAreaConfig.getG(showData.areaId) is not { } config || AdventureSystemUtils.getAdventureAreaData(showData.areaId) is not { } area)
            return;
        showSprites(area);
        showStones(config, area);
        bool hasPlace = GPlayer.data.adventure.placeData.Any(place => GAdventurePlaceConfig.getG(place.placeId)?.area == showData.areaId);
        model.wayLb.text = "点开已发现的精灵和灵石，可以许愿。\n" + (hasPlace ? "要去冒险，点地图上的圆牌。" : "这里现在没有冒险，去别处一趟再来看看。");
    }

    private void showLevel()
    {
        if (GAdventureAreaConfig.getG(showData.areaId) is not { } areaConfig || AdventureSystemUtils.getAdventureAreaData(showData.areaId) is not { } areaData
            || GAdventureAreaLevelConfig.atLevel(areaData.level) is not { } areaLevelConfig)
            return;
        model.nameLb.text = areaConfig.name;
        model.titleBgLoader.url = areaConfig.headlineUrl;
        model.eleLoader.url = areaConfig.iconUrl;
        model.levelLb.text = areaData.level + "/" + AdventureSystemUtilsTowerMode.getMaxAreaLevelByTowerLayer();
        model.expLb.text = areaData.exp + "/" + areaLevelConfig.areaExp;
        model.advPro.value = areaLevelConfig.areaExp == 0 ? 0 : areaData.exp * 100 / areaLevelConfig.areaExp;
        int layer = AdventureSystemUtilsTowerMode.getNextTowerLayer();
        model.tipsLb.visible = layer != -1;
        model.tipsLb.setVar("towerLayer", layer.ToString()).flushVars();
        model.spriteTitleLb.setVar("ele", GElementTypeConfig.getG(showData.areaId)?.describe ?? "").flushVars();
        model.downBtn.visible = areaData.level > 1;
    }

    /// <summary>A level costs its experience too, and both have to be earned again.</summary>
    private void askToLower()
    {
        if (AdventureSystemUtils.getAdventureAreaData(showData.areaId) is { } area)
            BoardMessageBoxLogic.warn("如果觉得当前区域难以应对，可以选择降低区域探索等级。\n[color=#B33226]会降到" + (area.level - 1) + "级"
                + (area.exp > 0 ? "，已有的" + area.exp + "点经验清空" : "") + "，不能撤回。[/color]", "降低", "不了",
                () => EventAdventureLevelDecreaseData.create(showData.areaId).dispatch());
    }

    // ---- what was found, and what is still hidden ----

    private void showSprites(AdventureAreaData area)
    {
        int[] kinds = [.. AdventureSystemUtils.getAdventurePlaceByAreaId(showData.areaId).SelectMany(place => place.spriteId).Distinct()
            .Where(id => GSpriteInfoConfig.getG(id) is { isOpen: EnumConfigBool.TRUE } kind && kind.likeElement == showData.areaId)
            .OrderBy(id => ItemAdventureSpriteLogic.isFound(area, id) ? 0 : 1)];
        model.spriteList.onClickItem.set(context =>
        {
            int id = ((ItemAdventureSprite)context.data!).logic.spriteId;
            if (id == 0)
                TopTextInfoLogic.refuse("还未发现这只精灵");
            else
                BoardSpriteSimpleDetailLogic.show(new BoardSpriteSimpleDetailData { spriteId = id, areaId = showData.areaId }, null);
        });
        model.spriteList.itemRenderer = (index, cell) => ((ItemAdventureSprite)cell).logic.itemRender(area, kinds[index]);
        model.spriteList.numItems = kinds.Length;
    }

    private void showStones(GAdventureAreaConfig config, AdventureAreaData area)
    {
        int[] kinds = [.. config.stoneArr.Distinct().OrderBy(id => area.advStoneIdList.contains(id) ? 0 : 1)];
        model.stoneList.onClickItem.set(context =>
        {
            int id = ((ItemAdventureStone)context.data!).logic.stoneId;
            if (id == 0)
                TopTextInfoLogic.refuse("还未发现这种灵石");
            else
                BoardStoneSimpleDetailLogic.show(new BoardStoneSimpleDetailData { stoneId = id, areaId = showData.areaId }, null);
        });
        model.stoneList.itemRenderer = (index, cell) => ((ItemAdventureStone)cell).logic.itemRender(area, kinds[index]);
        model.stoneList.numItems = kinds.Length;
    }

    [BindSysEvent]
    private void onLevelDecrease(EventAdventureLevelDecreaseData evt)
    {
        showLevel();
        TopTextInfoLogic.show("当前区域探索等级已降低");
    }
}

/// <summary>A kind of sprite that lives in an area.</summary>
public partial class ItemAdventureSpriteLogic
{
    /// <summary>0 while it is hidden.</summary>
    public int spriteId { get; private set; }

    public static bool isFound(AdventureAreaData area, int id) => area.advSpriteIdList.contains(id) || SpriteSystemUtils.isOwnSprite(id);

    public void itemRender(AdventureAreaData area, int id)
    {
        spriteId = isFound(area, id) ? id : 0;
        model.stateController.selectedIndex = spriteId == 0 ? 0 : 1;
        model.selectImg.visible = spriteId != 0 && area.hopeSpriteId == id;
        if (spriteId == 0 || GSpriteInfoConfig.getG(id) is not { } config)
            return;
        model.iconLoader.url = config.headUrl;
        model.eleLoader.url = GElementTypeConfig.getG(config.likeElement)?.iconUrl ?? "";
    }

    [BindSysEvent]
    private void onHope(EventAdventureAreaHopeData evt)
    {
        if (evt.type == EnumAdventureAreaHopeType.sprite && AdventureSystemUtils.getAdventureAreaData(evt.areaId) is { } area)
            model.selectImg.visible = spriteId != 0 && area.hopeSpriteId == spriteId;
    }
}

/// <summary>A kind of stone that lies in an area.</summary>
public partial class ItemAdventureStoneLogic
{
    /// <summary>0 while it is hidden.</summary>
    public int stoneId { get; private set; }

    public void itemRender(AdventureAreaData area, int id)
    {
        stoneId = area.advStoneIdList.contains(id) ? id : 0;
        model.stateController.selectedIndex = stoneId == 0 ? 0 : 1;
        model.selectImg.visible = stoneId != 0 && area.hopeStoneId == id;
        if (stoneId != 0)
            model.iconLoader.url = GStoneConfig.getG(id)?.commonIcon ?? "";
    }

    [BindSysEvent]
    private void onHope(EventAdventureAreaHopeData evt)
    {
        if (evt.type == EnumAdventureAreaHopeType.stone && AdventureSystemUtils.getAdventureAreaData(evt.areaId) is { } area)
            model.selectImg.visible = stoneId != 0 && area.hopeStoneId == stoneId;
    }
}
