namespace TarloGame;

public partial class BoardAdventureSpriteSelectData
{
    /// <summary>The sprite in the place now; 0 for none.</summary>
    public long spriteSerialId;
    public SList<long> excludeSpriteSerialIdList = new();
    public SList<long> excludeSpriteCfgIdList = new();
    public int battleMode;
    /// <summary>The place's row and column in the tower.</summary>
    public (int x, int y) towerCardCoor;
}

/// <summary>Chooses a sprite for a place in a team; the sprite that stands there already is taken out.</summary>
public partial class BoardAdventureSpriteSelectLogic
{
    /// <summary>The element that is listed; 0 for all.</summary>
    private int curSpriteEleType;

    public override void onShow()
    {
        base.onShow();
        model.closeBtn.setClick(_ => dispose());
        model.viewBtn.pressEffect = model.viewBtn.pressEffectSelected = true;
        model.viewBtn.onChanged.set(_ => TopTextInfoLogic.show(new TopTextInfoData { info = "已$1查看模式", paramsArr = [model.viewBtn.selected ? "开启" : "关闭"] }, null));
        model.spriteList.setVirtual();
        model.spriteAttr.logic.openType = EnumSpriteEleOpenType.spriteListSelect;
        refresh();
    }

    private void refresh()
    {
        SList<long> sprites = SpriteSystemUtils.sortSpriteSerialId(find());
        model.spriteList.itemRenderer = (index, cell) =>
        {
            ItemSpriteLogic card = ((ItemSprite)cell).logic;
            card.onItemRender(index, sprites, EnumSpriteShowType.adventure);
            card.setSpriteSelectState(card.spriteSerialId == showData.spriteSerialId);
            cell.setClick(_ => choose(card.spriteSerialId));
        };
        model.spriteList.numItems = sprites.size();
        model.emptyLb.visible = sprites.isEmpty();
    }

    private SList<long> find()
    {
        SList<int>? foughtBefore = showData.battleMode == EnumBattleModeType.tower
            ? AdventureSystemUtilsTowerMode.getFrontRoomSpriteCfgID(AdventureSystemUtils.getCurRoomData()!.ID) : null;
        var found = new SList<long>();
        foreach (long id in GPlayer.data.sprite.spriteSerialIdList)
            if (SpriteSystemUtils.getSpriteDataBySerialId(id) is { } sprite && GSpriteInfoConfig.getG(sprite.spriteCfgId) is { } config
                && (curSpriteEleType == 0 || config.likeElement == curSpriteEleType) && foughtBefore?.contains(sprite.spriteCfgId) != true
                && !showData.excludeSpriteSerialIdList.contains(id) && !showData.excludeSpriteCfgIdList.contains(sprite.spriteCfgId))
                found.add(id);
        return found;
    }

    private void choose(long chosen)
    {
        if (model.viewBtn.selected)
        {
            if (SpriteSystemUtils.getSpriteDataBySerialId(chosen) is { } sprite)
                BoardSpriteDetailLogic.show(new BoardSpriteDetailData { detailData = SpriteSystemUtils.buildSpriteDetailData(sprite) }, null);
            if (showData.battleMode == EnumBattleModeType.pvp)
                TopTextInfoLogic.show("对决时按最高等级上场");
            return;
        }
        long old = showData.spriteSerialId;
        if (chosen == old)
            EventRemoveAdventureSpriteData.create(chosen, showData.battleMode).dispatch();
        else if (SpriteSystemUtils.getSpriteDataBySerialId(old) != null)
            EventReplaceAdventureSpriteData.create(old, chosen, showData.battleMode).dispatch();
        else
            EventAddAdventureSpriteData.create(chosen, showData.battleMode, showData.towerCardCoor).dispatch();
        dispose(-1);
    }

    /// <summary>The adventure team without the sprite in this place.</summary>
    public SList<long> getExcludeSpriteSerialIdList()
    {
        var others = new SList<long>();
        foreach (long id in GPlayer.data.adventure.curAreaBattleData.adventureSpriteSerialIdList)
            if (id != showData.spriteSerialId)
                others.add(id);
        return others;
    }

    [BindSysEvent]
    private void onFilter(EventSpriteEleFilterData evt)
    {
        if (evt.openType != EnumSpriteEleOpenType.spriteListSelect)
            return;
        curSpriteEleType = evt.eleType;
        refresh();
    }
}
