using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>The bag: resources and stones.</summary>
public partial class UIBagLogic
{
    private const int _res = 1, _normal = 0, _format = 1, _split = 2;
    private const int _fewCells = 30, _fewEntries = 26, _line = 5;

    private readonly SList<long> splitStoneIDList = new();

    /// <summary>A button's place, counted from 1, is its order's number in the save.</summary>
    private Button[] sortBtnList => [model.levelBtn, model.qualityBtn, model.shapeBtn, model.typeBtn];

    private bool isSplitting => model.splitController.selectedIndex == _split;

    public override void onShow()
    {
        base.onShow();
        Button[] sorts = sortBtnList;
        for (int i = 0; i < sorts.Length; i++)
        {
            int type = i + 1;
            sorts[i].setClick(_ => onStoneSortBtn(type));
        }
        model.formatBtn.onChanged.set(_ => model.splitController.selectedIndex = model.formatBtn.selected ? _format : _normal);
        model.splitController.onChanged.set(_ => model.formatBtn.selected = model.splitController.selectedIndex == _format);
        model.splitBtn.setClick(_ => onSplitBtn());
        model.cancelBtn.setClick(_ => onCancelBtn());
        model.okBtn.setClick(_ => onOkBtn());
        model.bagController.onChanged.set(_ => updateBagNavUI());
        model.bagStoneList.setVirtual();
        refreshUI();
    }

    private void refreshUI()
    {
        refreshResUI();
        refreshStoneUI();
    }

    private void updateBagNavUI()
    {
        onCancelBtn();
        model.bagResList.scrollToView(0);
        model.bagStoneList.scrollToView(0);
    }

    /// <summary>Whole rows, with some room left.</summary>
    private static int getItemNum(int entries) => entries < _fewEntries ? _fewCells : (entries + _line - 1) / _line * _line + _line;

    private void refreshResUI()
    {
        SList<int> ids = BagSystemUtils.getSortResIdList();
        model.bagResList.itemRenderer = (index, cell) =>
            ((ItemCommonRes)cell).logic.setInfo(index < ids.size() ? BagSystemUtils.getResDataDict().get(ids[index]) : null, EnumItemCommonResShowType.bag);
        model.bagResList.numItems = getItemNum(ids.size());
    }

    private void refreshStoneUI()
    {
        SortMap<long, StoneData> stones = BagSystemUtils.getStoneDataDict();
        updateFormatSortUI();
        model.bagStoneList.itemRenderer = (index, cell) =>
        {
            ItemBagStoneLogic stone = ((ItemBagStone)cell).logic;
            StoneData? shown = index < stones.count ? stones.getV(index) : null;
            stone.itemRender(shown, shown != null && splitStoneIDList.contains(shown.serialID));
            cell.setClick(_ => onItemBagStone(stone.stoneData));
        };
        model.bagStoneList.numItems = getItemNum(stones.count);
    }

    private void updateFormatSortUI() => model.stoneSortController.selectedIndex = GPlayer.data.bag.stoneSortType - 1;

    private void onStoneSortBtn(int type)
    {
        if (type == GPlayer.data.bag.stoneSortType)
            return;
        EventStoneFormatData.create(type).dispatch();
        model.splitController.selectedIndex = _normal;
    }

    private void onItemBagStone(StoneData? stone)
    {
        if (stone == null)
            return;
        if (!isSplitting)
        {
            BoardStoneDetailLogic.show(new BoardStoneDetailData { openType = EnumStoneDetailOpenType.bag, stoneSerialId = stone.serialID }, null);
            return;
        }
        if (!splitStoneIDList.removeObj(stone.serialID))
            splitStoneIDList.add(stone.serialID);
        refreshStoneSplitResUI();
    }

    // ---- splitting ----

    private void onSplitBtn() => beginWith(_split);

    private void onCancelBtn() => beginWith(_normal);

    private void beginWith(int mode)
    {
        clearPicked();
        model.splitController.selectedIndex = mode;
        // Other buttons lie here now.
        Stage.tellUncovered();
    }

    private void clearPicked()
    {
        splitStoneIDList.clear();
        model.selectAllBtn.logic.reset();
        refreshStoneSplitResUI();
    }

    /// <summary>The picked stones and what they would leave.</summary>
    private void refreshStoneSplitResUI()
    {
        model.bagStoneList.refreshVirtualList();
        var yields = new SList<ResData>();
        foreach (RewardData reward in BagSystemUtils.getSplitRewards(splitStoneIDList))
            if (reward.count > 0)
                yields.add(new ResData { resID = reward.resID, count = reward.count });
        yields.sort((a, b) => a.resID - b.resID);
        model.stoneSplitResList.logic.renderYield(yields);
    }

    /// <summary>Picks all free stones up to a quality.</summary>
    [BindSysEvent]
    private void onStoneSelectAll(EventStoneSelectAllData evt)
    {
        splitStoneIDList.clear();
        BagSystemUtils.getStoneDataDict().forEachValue(stone =>
        {
            if (stone.spriteSerialIdList.isEmpty() && stone.quality <= evt.selectAllColor)
                splitStoneIDList.add(stone.serialID);
        });
        refreshStoneSplitResUI();
    }

    private void onOkBtn()
    {
        if (splitStoneIDList.Any(static id => BagSystemUtils.getStoneDataBySerialId(id)?.spriteSerialIdList.isEmpty() == false))
            BoardMessageBoxLogic.warn("选择中有正在被使用的灵石，是否继续分解？", "是的", "不了", splitStone, "提示");
        else
            splitStone();
    }

    private void splitStone()
    {
        EventStoneSplitData.create(splitStoneIDList.clone()).dispatch();
        onCancelBtn();
    }

    // ---- what changes ----

    [BindSysEvent]
    private void onChangeModule(EventChangeModuleData evt)
    {
        if (evt.moduleType != EnumViewModuleType.pack)
            return;
        model.bagController.selectedIndex = _res;
        updateBagNavUI();
        refreshResUI();
    }

    [BindSysEvent]
    private void onResUpdate(EventResUpdateData evt) => refreshResUI();

    [BindSysEvent]
    private void onStoneFormat(EventStoneFormatData evt) => refreshStoneUI();

    [BindSysEvent]
    private void onStoneSplit(EventStoneSplitData evt) => refreshStoneUI();

    [BindSysEvent]
    private void onOpenSpriteEgg(EventOpenSpriteEggData evt)
    {
        refreshResUI();
        if (evt.resultSpriteData is { } sprite)
            BoardResSpriteEggOpenLogic.show(new BoardResSpriteEggOpenData { spriteEggID = evt.spriteEggID, spriteSerialID = sprite.serialID, randomSpriteData = evt.randomSpriteData }, null);
    }

    [BindSysEvent]
    private void onRefreshSpriteByAd(EventRefreshSpriteByAdData evt)
    {
        if (evt.newSpriteData is { } sprite)
            BoardResSpriteEggOpenLogic.show(new BoardResSpriteEggOpenData { spriteSerialID = sprite.serialID, isReRandomOpen = true }, null);
    }
}

/// <summary>Picks stones for splitting: with each tap those of one more quality, after the last none.</summary>
public partial class ItemBagSelectAllBtnLogic
{
    private int selectAllColor;

    public override void onShow()
    {
        base.onShow();
        model.setClick(_ =>
        {
            select((selectAllColor + 1) % model.iconController.pageCount);
            Ctrl.print("全选按钮: " + selectAllColor);
            EventStoneSelectAllData.create(selectAllColor).dispatch();
        });
    }

    public void reset() => select(0);

    private void select(int color) => model.iconController.selectedIndex = selectAllColor = color;
}
