namespace TarloGame;

public partial class BoardStoneSimpleDetailData
{
    public int stoneId;
    public int areaId;
}

/// <summary>A kind of stone that lies in an area, which the player can wish for.</summary>
public partial class BoardStoneSimpleDetailLogic
{
    public override void onShow()
    {
        base.onShow();
        model.hopeBtn.setClick(_ =>
        {
            wish(showData.stoneId);
            TopTextInfoLogic.show("当前灵石掉落概率提升");
        });
        model.unhopeBtn.setClick(_ => wish(0));
        refreshUI();
    }

    private void refreshUI()
    {
        if (GStoneConfig.getG(showData.stoneId) is not { } config || AdventureSystemUtils.getAdventureAreaData(showData.areaId) is not { } area)
            return;
        model.nameLb.text = config.name;
        model.suitLb.text = config.abilitydescribe;
        model.shapeList.itemRenderer = (index, cell) =>
        {
            if (GStoneShapeConfig.getG(config.shape[index]) is { } shape)
                ((ItemStoneShape)cell).shapeLoader.url = shape.areaBgIcon;
        };
        model.shapeList.numItems = config.shape.Length;
        model.hopeBtn.visible = area.hopeStoneId != showData.stoneId;
        model.unhopeBtn.visible = !model.hopeBtn.visible;
    }

    private void wish(int stoneId)
    {
        EventAdventureAreaHopeData.create(showData.areaId, EnumAdventureAreaHopeType.stone, stoneId).dispatch();
        dispose(-1);
    }
}
