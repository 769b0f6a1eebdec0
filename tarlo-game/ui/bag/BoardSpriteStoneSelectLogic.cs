using Tarlo.Toolkit;

namespace TarloGame;

public partial class BoardSpriteStoneSelectData
{
    /// <summary>The place that is being filled.</summary>
    public int shape;
    public long spriteSerialId;
}

/// <summary>Fills the places of a sprite's stone plate.</summary>
public partial class BoardSpriteStoneSelectLogic
{
    private const int _fewCells = 20, _line = 4, _fewEntries = 9;

    /// <summary>The stone in the place that is being filled.</summary>
    private StoneData? selectStoneData;

    private SpriteData? sprite => SpriteSystemUtils.getSpriteDataBySerialId(showData.spriteSerialId);

    private int[] shapes => GSpriteInfoConfig.getG(sprite?.spriteCfgId ?? 0)?.stoneShape ?? [];

    public override void onShow()
    {
        base.onShow();
        model.closeBtn.setClick(_ => dispose());
        // There may be hundreds for one place.
        model.stoneList.setVirtual();
        refreshStoneShapeUI();
        initRedPointTips();
        refreshUI();
    }

    private void refreshUI()
    {
        refreshStoneShapeUI();
        refreshStoneUI();
        refreshRedPointTips();
    }

    // ---- the places ----

    private StoneData? stoneIn(int shape) => BagSystemUtils.getStoneDataBySerialId(sprite?.stoneDict.get(shape) ?? 0);

    private void refreshStoneShapeUI()
    {
        int[] places = shapes;
        model.stoneShapeList.itemRenderer = (index, cell) => showPlace((ItemStoneSelectShape)cell, places[index]);
        model.stoneShapeList.numItems = places.Length;
    }

    private void showPlace(ItemStoneSelectShape cell, int shape)
    {
        StoneData? stone = stoneIn(shape);
        bool isCurrent = shape == showData.shape;
        if (isCurrent)
            selectStoneData = stone;
        cell.selectImg.visible = isCurrent;
        cell.stateController.selectedIndex = stone == null ? 0 : 1;
        if (stone == null)
            cell.iconLoader.url = GStoneShapeConfig.getG(shape)!.slotIcon;
        else
        {
            (cell.iconLoader.url, cell.symbolLoader.url) = StoneCells.getIcons(stone);
            cell.levelLb.text = StoneCells.getLevel(stone);
        }
        cell.setClick(_ =>
        {
            if (isCurrent)
            {
                open(stone, true);
                return;
            }
            showData.shape = shape;
            refreshUI();
        });
    }

    private void initRedPointTips()
    {
        int[] places = shapes;
        for (int i = 0; i < places.Length; i++)
        {
            int shape = places[i];
            var cell = (ItemStoneSelectShape)model.stoneShapeList.getChildAt(i)!;
            bind(cell.redPointTip, GRedPointType.SpriteNamePlate, () => BagSystemUtils.getSelectedSpriteCanWearStoneByShape(shape));
            bind(cell.arrowTip, GRedPointType.StoneEnhance, () => stoneIn(shape) is { } stone && BagSystemUtils.stoneCanEnhance(stone.serialID));
        }

        static void bind(ItemRedPoint badge, int tag, Func<bool> condition)
        {
            badge.logic.initConfigData(tag);
            badge.logic.addRefreshConditionFunc(() => condition() ? 1 : 0);
        }
    }

    private void refreshRedPointTips()
    {
        foreach (UIObject child in model.stoneShapeList.children)
        {
            var cell = (ItemStoneSelectShape)child;
            cell.redPointTip.logic.refreshRed();
            cell.arrowTip.logic.refreshRed();
        }
    }

    // ---- the stones for the place ----

    private static int getStoneItemNum(int stones) => stones < _fewEntries ? _fewCells : (stones + _line - 1) / _line * _line + _line;

    private void refreshStoneUI()
    {
        var excluded = new SList<long>();
        if (selectStoneData != null)
            excluded.add(selectStoneData.serialID);
        SList<StoneData> stones = BagSystemUtils.getSortStoneDataForSpriteNamePlate(showData.shape, excluded);
        model.stoneList.itemRenderer = (index, cell) =>
        {
            ItemBagStoneLogic stone = ((ItemBagStone)cell).logic;
            stone.itemRender(index < stones.size() ? stones[index] : null);
            cell.setClick(_ => onStoneItem(stone.stoneData));
        };
        model.stoneList.numItems = getStoneItemNum(stones.size());
    }

    private void onStoneItem(StoneData? stone) => open(stone, false);

    private void open(StoneData? stone, bool isWorn)
    {
        if (stone != null && sprite is { } wearer)
            BoardStoneDetailLogic.show(new BoardStoneDetailData
            {
                stoneSerialId = stone.serialID, oldStoneSerialId = isWorn ? 0 : selectStoneData?.serialID ?? 0, inlay = isWorn, shape = showData.shape,
                spriteSerialId = showData.spriteSerialId, spriteShapeArr = shapes, spriteStoneDict = SpriteSystemUtils.getStoneDataDict(wearer),
            }, null);
    }

    [BindSysEvent]
    private void onStoneInlay(EventStoneInlayData evt) => refreshUI();

    [BindSysEvent]
    private void onStoneEnhance(EventStoneEnhanceData evt) => refreshUI();
}
