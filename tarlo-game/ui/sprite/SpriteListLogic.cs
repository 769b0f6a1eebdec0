using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>The grid of the player's sprites: those of the chosen element first, then the empty places.</summary>
public partial class SpriteListLogic
{
    /// <summary>The element that is shown; 0 for all.</summary>
    public int curSpriteEleType;

    public override void onShow()
    {
        base.onShow();
        model.batchReleaseBtn.setClick(_ => BoardSpriteBatchReleaseLogic.show(new BoardSpriteBatchReleaseData { eleType = curSpriteEleType }, null));
        model.spriteAttr.logic.openType = EnumSpriteEleOpenType.spriteListUI;
        model.spriteList.setVirtual();
        model.spriteList.onClickItem.set(context => onSpriteItem(((ItemSprite)context.data!).logic));
    }

    public void refreshUI() => refreshSpriteList(curSpriteEleType);

    private void refreshSpriteList(int ele)
    {
        SList<long> sprites = SpriteSystemUtils.getSpriteSerialIdListByEle(ele);
        int room = UserSystemUtils.getSpriteSpaceLimit();
        model.spriteList.itemRenderer = (index, cell) => ((ItemSprite)cell).logic.onItemRender(index, sprites, EnumSpriteShowType.uiSprite);
        model.spriteList.numItems = room;
        model.countLb.text = SpriteSystemUtils.getSpriteCount() + "/" + room;
    }

    public void scrollToTop() => model.spriteList.scrollToView(0);

    /// <summary>The card that shows a sprite; null while none in view does.</summary>
    public ItemSpriteLogic? getItemSpriteLogic(long serialID)
    {
        foreach (UIObject cell in model.spriteList.children)
            if (cell is ItemSprite card && card.logic.spriteSerialId == serialID)
                return card.logic;
        return null;
    }

    private static SpriteData? selected => SpriteSystemUtils.getSelectedSprite();

    private void onSpriteItem(ItemSpriteLogic card)
    {
        long old = selected?.serialID ?? 0;
        if (card.spriteSerialId == 0 || card.spriteSerialId == old || SpriteSystemUtils.getSpriteDataBySerialId(card.spriteSerialId) is not { } sprite)
            return;
        getItemSpriteLogic(old)?.setSpriteSelectState(false);
        if (sprite.newSprite)
        {
            EventSelectNewSpriteData.create(sprite.serialID).dispatch();
            card.refreshSpriteTip();
        }
        card.setSpriteSelectState(true);
        EventSpriteSelectData.create(sprite.serialID, sprite).dispatch();
    }

    [BindSysEvent]
    private void onSpriteElement(EventSpriteEleFilterData evt)
    {
        if (evt.openType != EnumSpriteEleOpenType.spriteListUI)
            return;
        curSpriteEleType = evt.eleType;
        refreshUI();
        scrollToTop();
    }

    [BindSysEvent]
    private void onSpritePromotion(EventSpritePromotionData evt)
    {
        if (selected is { } sprite)
            getItemSpriteLogic(sprite.serialID)?.refreshQuality(sprite);
    }

    [BindSysEvent]
    private void onSpriteLock(EventSpriteLockData evt) => getItemSpriteLogic(selected?.serialID ?? 0)?.refreshSpriteTip();

    [BindSysEvent]
    private void onSpriteSpaceNotEnough(EventSpriteSpaceNotEnoughData evt) => TopTextInfoLogic.refuse(
        UserSystemUtils.getAdventureLevelData().level < UserSystemUtils.getMaxAdventureLevel() ? "空间不足，提升冒险等级解锁更多空间" : "空间不足，请先遣散精灵");
}
