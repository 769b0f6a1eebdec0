using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>The bag: resources and stones.</summary>
public partial class UIBagLogic
{
    private const int _res = 1, _normal = 0, _format = 1, _split = 2;
    private const int _fewCells = 30, _fewEntries = 26, _line = 5;

    private readonly SList<long> _picked = new();

    private bool isSplitting => model.splitController.selectedIndex == _split;

    public override void onShow()
    {
        base.onShow();
        Button[] sorts = [model.levelBtn, model.qualityBtn, model.shapeBtn, model.typeBtn];
        for (int i = 0; i < sorts.Length; i++)
        {
            int type = i + 1;
            sorts[i].setClick(_ => sort(type));
        }
        model.formatBtn.onChanged.set(_ => model.splitController.selectedIndex = model.formatBtn.selected ? _format : _normal);
        model.splitController.onChanged.set(_ => model.formatBtn.selected = model.splitController.selectedIndex == _format);
        model.splitBtn.setClick(_ =>
        {
            clearPicked();
            model.splitController.selectedIndex = _split;
        });
        model.cancelBtn.setClick(_ => leaveSplit());
        model.okBtn.setClick(_ => askToSplit());
        model.selectAllBtn.setClick(_ => pickNextQuality());
        model.bagController.onChanged.set(_ =>
        {
            leaveSplit();
            model.bagStoneList.scrollToView(0);
        });
        model.bagStoneList.setVirtual();
        refreshResources();
        refreshStones();
    }

    /// <summary>Whole rows, with some room left.</summary>
    private static int countCells(int entries) => entries < _fewEntries ? _fewCells : (entries + _line - 1) / _line * _line + _line;

    private void refreshResources()
    {
        SList<int> ids = BagSystemUtils.getSortResIdList();
        model.bagResList.itemRenderer = (index, cell) =>
            ((ItemCommonRes)cell).logic.setInfo(index < ids.size() ? BagSystemUtils.getResDataDict().get(ids[index]) : null, EnumItemCommonResShowType.bag);
        model.bagResList.numItems = countCells(ids.size());
    }

    private void refreshStones()
    {
        SortMap<long, StoneData> stones = BagSystemUtils.getStoneDataDict();
        model.stoneSortController.selectedIndex = GPlayer.data.bag.stoneSortType - 1;
        model.bagStoneList.itemRenderer = (index, cell) =>
        {
            var view = (ItemBagStone)cell;
            StoneData? stone = index < stones.count ? stones.getV(index) : null;
            StoneCells.show(view, stone, stone != null && _picked.contains(stone.serialID));
            view.setClick(_ => onStone(view.logic.stone));
        };
        model.bagStoneList.numItems = countCells(stones.count);
        model.bagStoneList.refreshVirtualList();
    }

    private void sort(int type)
    {
        if (type != GPlayer.data.bag.stoneSortType)
            EventStoneFormatData.create(type).dispatch();
        model.splitController.selectedIndex = _normal;
    }

    // ---- splitting ----

    private void onStone(StoneData? stone)
    {
        if (stone == null)
            return;
        if (!isSplitting)
        {
            BoardStoneDetailLogic.show(new BoardStoneDetailData { openType = EnumStoneDetailOpenType.bag, stoneSerialId = stone.serialID }, null);
            return;
        }
        if (!_picked.removeObj(stone.serialID))
            _picked.add(stone.serialID);
        refreshPicked();
    }

    private void refreshPicked()
    {
        model.bagStoneList.refreshVirtualList();
        var yields = new SList<ResData>();
        foreach (RewardData reward in BagSystemUtils.getSplitRewards(_picked))
            if (reward.count > 0)
                yields.add(new ResData { resID = reward.resID, count = reward.count });
        yields.sort((a, b) => a.resID - b.resID);
        model.stoneSplitResList.logic.render(yields);
    }

    private void clearPicked()
    {
        _picked.clear();
        model.selectAllBtn.iconController.selectedIndex = 0;
        refreshPicked();
    }

    private void leaveSplit()
    {
        clearPicked();
        model.splitController.selectedIndex = _normal;
    }

    /// <summary>From quality to quality; after the last, none.</summary>
    private void pickNextQuality()
    {
        Controller quality = model.selectAllBtn.iconController;
        quality.selectedIndex = (quality.selectedIndex + 1) % quality.pageCount;
        Ctrl.print("全选按钮: " + quality.selectedIndex);
        EventStoneSelectAllData.create(quality.selectedIndex).dispatch();
    }

    /// <summary>Picks all free stones up to a quality.</summary>
    [BindSysEvent]
    private void onStoneSelectAll(EventStoneSelectAllData evt)
    {
        _picked.clear();
        BagSystemUtils.getStoneDataDict().forEachValue(stone =>
        {
            if (stone.spriteSerialIdList.isEmpty() && stone.quality <= evt.selectAllColor)
                _picked.add(stone.serialID);
        });
        refreshPicked();
    }

    private void askToSplit()
    {
        bool isWorn = false;
        foreach (long id in _picked)
            isWorn |= BagSystemUtils.getStoneDataBySerialId(id)?.spriteSerialIdList.isEmpty() == false;
        if (isWorn)
            BoardMessageBoxLogic.show("选择中有正在被使用的灵石，是否继续分解？", "提示", "是的", "不了", split, () => { });
        else
            split();
    }

    private void split()
    {
        EventStoneSplitData.create(_picked.clone()).dispatch();
        leaveSplit();
    }

    // ---- what changes ----

    [BindSysEvent]
    private void onModule(EventChangeModuleData evt)
    {
        if (evt.moduleType != EnumViewModuleType.pack)
            return;
        model.bagController.selectedIndex = _res;
        leaveSplit();
        refreshResources();
    }

    [BindSysEvent]
    private void onResources(EventResUpdateData evt) => refreshResources();

    [BindSysEvent]
    private void onFormat(EventStoneFormatData evt) => refreshStones();

    [BindSysEvent]
    private void onSplit(EventStoneSplitData evt) => refreshStones();

    [BindSysEvent]
    private void onOpenEgg(EventOpenSpriteEggData evt)
    {
        refreshResources();
        if (evt.resultSpriteData is { } sprite)
            BoardResSpriteEggOpenLogic.show(new BoardResSpriteEggOpenData { spriteSerialID = sprite.serialID, randomSpriteData = evt.randomSpriteData }, null);
    }

    [BindSysEvent]
    private void onRedraw(EventRefreshSpriteByAdData evt)
    {
        if (evt.newSpriteData is { } sprite)
            BoardResSpriteEggOpenLogic.show(new BoardResSpriteEggOpenData { spriteSerialID = sprite.serialID, isReRandomOpen = true }, null);
    }
}
