using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>The four places for stones. A tap chooses a stone for the place.</summary>
public partial class SpriteNamePlateLogic
{
    private const int _inRow = 2;

    private static SpriteData? sprite => SpriteSystemUtils.getSelectedSprite();

    private static int shapeOf(int slot) =>
        GSpriteInfoConfig.getG(sprite?.spriteCfgId ?? 0)?.stoneShape is { } shapes && slot < shapes.Length ? shapes[slot] : 0;

    private IEnumerable<ItemSpriteNamePlate> places => model.stoneList1.children.Concat(model.stoneList2.children).Cast<ItemSpriteNamePlate>();

    public override void onShow()
    {
        base.onShow();
        model.title.navController.selectedIndex = EnumSpriteInfoNavType.namePlate;
        int slot = 0;
        foreach (ItemSpriteNamePlate place in places)
        {
            int own = slot++;
            bind(place.redPointTip, GRedPointType.SpriteNamePlate, () => BagSystemUtils.getSelectedSpriteCanWearStoneByShape(shapeOf(own)));
            bind(place.arrowTip, GRedPointType.StoneEnhance, () => sprite is { } selected && selected.stoneDict.contains(shapeOf(own))
                && BagSystemUtils.stoneCanEnhance(selected.stoneDict.get(shapeOf(own))));
        }
    }

    private static void bind(ItemRedPoint badge, int tag, Func<bool> condition)
    {
        badge.logic.initConfigData(tag);
        badge.logic.addRefreshConditionFunc(() => condition() ? 1 : 0);
    }

    public void refreshUI()
    {
        if (sprite is not { } shown)
            return;
        renderStoneList(model.stoneList1, shown, 0);
        renderStoneList(model.stoneList2, shown, _inRow);
        refreshRedPointTip();
    }

    public void refreshRedPointTip()
    {
        foreach (ItemSpriteNamePlate place in places)
        {
            place.redPointTip.logic.refreshRed();
            place.arrowTip.logic.refreshRed();
        }
    }

    private static void onNamePlateItem(EventContext context) => BoardSpriteStoneSelectLogic.show(
        new BoardSpriteStoneSelectData { shape = ((ItemSpriteNamePlate)context.data!).logic.shape, spriteSerialId = sprite?.serialID ?? 0 }, null);

    private static void renderStoneList(ListView list, SpriteData shown, int first)
    {
        list.onClickItem.set(onNamePlateItem);
        list.itemRenderer = (index, cell) =>
        {
            int shape = shapeOf(first + index);
            long serialID = shown.stoneDict.contains(shape) ? shown.stoneDict.get(shape) : 0;
            StoneData? stone = BagSystemUtils.getStoneDataBySerialId(serialID);
            // The stone is gone from the bag: the place is freed, which renders the page again.
            if (stone == null && serialID > 0)
                EventStoneInlayData.create(shape, serialID, 0, false, shown.serialID).dispatch();
            ((ItemSpriteNamePlate)cell).logic.show(shape, stone);
        };
        list.numItems = _inRow;
    }

    [BindSysEvent]
    private void onStoneInlay(EventStoneInlayData evt) => refreshUI();

    [BindSysEvent]
    private void onStoneEnhance(EventStoneEnhanceData evt) => refreshUI();

    [BindSysEvent]
    private void onStoneSplit(EventStoneSplitData evt) => refreshUI();

    [BindSysEvent]
    private void onStoneAddData(EventStoneAddData evt) => refreshRedPointTip();

    [BindSysEvent]
    private void onResUpdate(EventResUpdateData evt) => refreshRedPointTip();

    [BindSysEvent]
    private void onCurrencyUpdate(EventUpdateCurrencyData evt) => refreshRedPointTip();

    /// <summary>A new adventure level lets stones be enhanced further.</summary>
    [BindSysEvent]
    private void onAddAdvExp(EventAddAdvExpData evt) => refreshRedPointTip();
}

/// <summary>One place for a stone.</summary>
public partial class ItemSpriteNamePlateLogic
{
    private const int _empty = 0, _stone = 1;

    public int shape { get; private set; }

    public StoneData? stoneData { get; private set; }

    public void show(int shape, StoneData? stone)
    {
        this.shape = shape;
        stoneData = stone;
        model.stateController.selectedIndex = stone == null ? _empty : _stone;
        if (stone == null)
        {
            model.emptyLoader.url = GStoneShapeConfig.getG(shape)?.slotIcon ?? "";
            return;
        }
        if (GStoneConfig.getG(stone.stoneCfgId) is not { } config || GStoneShapeConfig.getG(stone.shape) is not { } shapeConfig)
            return;
        model.shapeLoader.url = shapeConfig.shapeIcon[stone.quality - 1];
        model.symbolLoader.url = config.icon[stone.quality - 1];
        model.levelLb.text = stone.level > 0 ? "+" + stone.level : "";
    }
}
