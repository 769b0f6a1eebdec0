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

    private StoneData? _current;

    private SpriteData? sprite => SpriteSystemUtils.getSpriteDataBySerialId(showData.spriteSerialId);

    public override void onShow()
    {
        base.onShow();
        model.closeBtn.setClick(_ => dispose());
        refresh();
    }

    private void refresh()
    {
        if (sprite is not { } wearer || GSpriteInfoConfig.getG(wearer.spriteCfgId) is not { } species)
            return;
        model.stoneShapeList.itemRenderer = (index, cell) => showPlace((ItemStoneSelectShape)cell, wearer, species, species.stoneShape[index]);
        model.stoneShapeList.numItems = species.stoneShape.Length;

        var excluded = new SList<long>();
        if (_current != null)
            excluded.add(_current.serialID);
        SList<StoneData> stones = BagSystemUtils.getSortStoneDataForSpriteNamePlate(showData.shape, excluded);
        model.stoneList.itemRenderer = (index, cell) =>
        {
            var view = (ItemBagStone)cell;
            StoneCells.show(view, index < stones.size() ? stones[index] : null);
            view.setClick(_ => open(view.logic.stone, species, wearer, false));
        };
        model.stoneList.numItems = stones.size() < _fewEntries ? _fewCells : (stones.size() + _line - 1) / _line * _line + _line;
    }

    private void showPlace(ItemStoneSelectShape cell, SpriteData wearer, GSpriteInfoConfig species, int shape)
    {
        StoneData? stone = BagSystemUtils.getStoneDataBySerialId(wearer.stoneDict.get(shape));
        bool isCurrent = shape == showData.shape;
        if (isCurrent)
            _current = stone;
        cell.selectImg.visible = isCurrent;
        cell.stateController.selectedIndex = stone == null ? 0 : 1;
        if (stone == null)
            cell.iconLoader.url = GStoneShapeConfig.getG(shape)!.slotIcon;
        else
        {
            (cell.iconLoader.url, cell.symbolLoader.url) = StoneCells.getIcons(stone);
            cell.levelLb.text = StoneCells.getLevel(stone);
        }
        cell.redPointTip.visible = stone == null && BagSystemUtils.getSelectedSpriteCanWearStoneByShape(shape);
        cell.arrowTip.visible = stone != null && BagSystemUtils.stoneCanEnhance(stone.serialID);
        cell.setClick(_ =>
        {
            if (isCurrent)
            {
                open(stone, species, wearer, true);
                return;
            }
            showData.shape = shape;
            refresh();
        });
    }

    private void open(StoneData? stone, GSpriteInfoConfig species, SpriteData wearer, bool isWorn)
    {
        if (stone != null)
            BoardStoneDetailLogic.show(new BoardStoneDetailData
            {
                stoneSerialId = stone.serialID, oldStoneSerialId = isWorn ? 0 : _current?.serialID ?? 0, inlay = isWorn, shape = showData.shape,
                spriteSerialId = showData.spriteSerialId, spriteShapeArr = species.stoneShape, spriteStoneDict = SpriteSystemUtils.getStoneDataDict(wearer),
            }, null);
    }

    [BindSysEvent]
    private void onInlay(EventStoneInlayData evt) => refresh();

    [BindSysEvent]
    private void onEnhance(EventStoneEnhanceData evt) => refresh();
}
