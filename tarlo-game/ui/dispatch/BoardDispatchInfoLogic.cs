using Tarlo.Toolkit;

namespace TarloGame;

public partial class BoardDispatchInfoData
{
    public long cellSerialID;
}

/// <summary>A place of the grid: what it gives, who may work there, and how long it takes.</summary>
public partial class BoardDispatchInfoLogic
{
    private const int _leastCards = 4;

    private static readonly string[] _states = ["", "", "可选精灵：", "等待中", "探索中", "探索完成"];

    private long _selectSpritSerialID;
    private DispatchCellData? _place;
    private long _shownSecond;

    public override void onShow()
    {
        base.onShow();
        model.dispatchBtn.setClick(_ => onDispatchBtnClick());
        model.quickDispatchBtn.setClick(_ => onQuickDispatchBtnClick());
        model.getRewardBtn.setClick(_ => onGetRewardBtnClick());
        refreshInfo();
    }

    private void refreshInfo()
    {
        _place = DispatchSystemUtils.getDispatchCellDataBySerialID(showData.cellSerialID);
        _shownSecond = -1;
        if (_place is not { } place)
            return;
        updateState(place);
        showInfo(place);
        showReward(place);
    }

    private void updateState(DispatchCellData place)
    {
        model.stateTip.text = place.state < _states.Length ? _states[place.state] : "";
        // Free, waiting, working and finished are its pages 1 to 4.
        model.stateController.selectedIndex = place.state - 1;
        switch (place.state)
        {
            case EnumDispatchCellState.freeState:
                showSprite(place);
                break;
            case EnumDispatchCellState.waitState:
                showWait(place);
                break;
            case EnumDispatchCellState.collectState:
                showCollect(place);
                break;
            case EnumDispatchCellState.finishState:
                showFinish(place);
                break;
        }
    }

    private void showInfo(DispatchCellData place)
    {
        GDispatchGridResConfig drop = GDispatchGridResConfig.getG(place.dropID)!;
        (model.resLoader.url, model.resNameLb.text) = (drop.resUrl, drop.name);
        model.needLevelLb.text = "需要等级：" + place.dispatchLevel;
        GElementTypeConfig element = GElementTypeConfig.getG(place.elementType)!;
        (model.elementLoader.url, model.bgLoader.url) = (element.iconUrl, element.skillInfoBoardUrl);
    }

    private void showReward(DispatchCellData place)
    {
        SList<RewardData> rewards = DispatchSystemUtils.getDispatchCellDropResData(place.serialID) ?? new SList<RewardData>();
        model.rewardList.itemRenderer = (index, view) => ((ItemRes)view).logic.setInfo(rewards[index]);
        model.rewardList.numItems = rewards.size();
    }

    // ---- its pages ----

    private void showSprite(DispatchCellData place)
    {
        SList<long> sprites = DispatchSystemUtils.getSpriteIdList(place.elementType, place.dispatchLevel);
        bool hasSprites = !sprites.isEmpty();
        if (!sprites.contains(_selectSpritSerialID))
            _selectSpritSerialID = hasSprites ? sprites[0] : 0;
        model.spriteList.itemRenderer = (index, view) =>
        {
            ItemSpriteLogic card = ((ItemSprite)view).logic;
            card.onItemRender(index, sprites, EnumSpriteShowType.dispatch);
            if (index < sprites.size())
                card.setSpriteSelectState(card.spriteSerialId == _selectSpritSerialID);
            view.setClick(index < sprites.size() ? _ => select(card.spriteSerialId) : null);
        };
        model.spriteList.numItems = Math.Max(_leastCards, sprites.size());
        model.spriteTip.text = hasSprites ? "" : "需要" + place.dispatchLevel + "级及以上的" + GElementTypeConfig.getG(place.elementType)!.describe + "精灵";
        model.dispatchBtn.greyed = !hasSprites;
        refreshQuickDispatchTip(place, hasSprites);
        tellTime(place);
    }

    /// <summary>The rarer the sprite, the sooner it is back.</summary>
    private void tellTime(DispatchCellData place)
    {
        int minutes = GRareTypeConfig.getG(SpriteSystemUtils.getSpriteDataBySerialId(_selectSpritSerialID)?.rare ?? 0)?.dispatchTime ?? 0;
        model.timeLb.text = minutes == 0 ? DispatchSystemUtils.hasAbleSprite(place.elementType, place.dispatchLevel) ? "符合条件的精灵都派出去了" : "" : "探索需要" + minutes + "分钟" + (DispatchSystemUtils.isDispatchCellNeedWait(place.serialID) ? "，等前面的精灵完成后开始"
            : model.quickDispatch.selectedPage == "offer" ? "，出发后就不能立即完成了" : "");
    }

    private void refreshQuickDispatchTip(DispatchCellData place, bool hasSprites)
    {
        bool canHurry = hasSprites && GameC.ad.haveTimes(GAdvertType.QuickDispatch) > 0 && !DispatchSystemUtils.isDispatchCellNeedWait(place.serialID);
        model.quickDispatch.selectedPage = canHurry ? "offer" : "none";
    }

    private void showWait(DispatchCellData place)
    {
        model.itemSprite.logic.setInfo(place.spriteSerialID);
        refreshTime();
    }

    private void showCollect(DispatchCellData place)
    {
        model.itemSprite.logic.setInfo(place.spriteSerialID);
        refreshTime();
    }

    private void showFinish(DispatchCellData place) => model.itemSprite.logic.setInfo(place.spriteSerialID);

    private void select(long sprite)
    {
        getItemSpriteLogic(_selectSpritSerialID)?.setSpriteSelectState(false);
        getItemSpriteLogic(_selectSpritSerialID = sprite)?.setSpriteSelectState(true);
        if (_place is { } place)
            tellTime(place);
    }

    /// <summary>The card that shows a sprite.</summary>
    private ItemSpriteLogic? getItemSpriteLogic(long sprite)
    {
        foreach (UIObject view in model.spriteList.children)
            if (((ItemSprite)view).logic is var card && card.spriteSerialId == sprite)
                return card;
        return null;
    }

    // ---- time ----

    public override void onUpdate(int delay)
    {
        base.onUpdate(delay);
        refreshTime();
    }

    private void refreshTime()
    {
        if (_place is not { state: EnumDispatchCellState.waitState or EnumDispatchCellState.collectState } place)
            return;
        bool isWaiting = place.state == EnumDispatchCellState.waitState;
        long left = Math.Max(0, isWaiting ? place.getRemainWaitTime() : place.getRemainCollectTime());
        if (!isWaiting)
            model.collectProgress.fillAmount = 1 - (float)left / place.needCollectTime;
        if (left / 1000 == _shownSecond)
            return;
        _shownSecond = left / 1000;
        string clock = stringTools.setSecondToHourString(_shownSecond);
        if (isWaiting)
            model.waitTip.text = clock + "后开始探索";
        else
            model.collectTip.text = clock;
    }

    // ---- taps ----

    private void onDispatchBtnClick()
    {
        if (_selectSpritSerialID == 0)
            return;
        EventAddDispatchSpriteData.create(showData.cellSerialID, _selectSpritSerialID).dispatch();
        EventUpdateDispatchCellData.create(showData.cellSerialID, EnumDispatchCellState.collectState).dispatch();
        dispose(-1);
    }

    private void onQuickDispatchBtnClick() => BoardNormalAdLogic.offer(GAdvertType.QuickDispatch,
        () => EventQuickDispatchByAdData.create(showData.cellSerialID, _selectSpritSerialID).dispatch());

    private void onGetRewardBtnClick()
    {
        if (_place?.state == EnumDispatchCellState.finishState)
            EventUpdateDispatchCellData.create(showData.cellSerialID, EnumDispatchCellState.getState).dispatch();
        else
            TopTextInfoLogic.refuse(ServiceErrors.UNREACHABLE);
        dispose(-1);
    }

    [BindSysEvent]
    private void onUpdateDispatchTime(EventUpdateDispatchTimeData evt) => refreshInfo();

    /// <summary>The day brings new videos.</summary>
    [BindSysEvent]
    private void onNewDay(EventNewdayData evt) => refreshInfo();

    [BindSysEvent]
    private void onQuickDispatch(EventQuickDispatchByAdData evt) => refreshInfo();
}
