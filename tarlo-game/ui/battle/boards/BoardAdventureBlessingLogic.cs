namespace TarloGame;

/// <summary>What the statues have given in this run.</summary>
public partial class BoardAdventureBlessingLogic
{
    public override void onShow()
    {
        base.onShow();
        model.closeBtn.setClick(_ => dispose());
        SList<AdventureBlessingData> blessings = GPlayer.data.adventure.curAreaBattleData?.adventureBlessingList ?? new SList<AdventureBlessingData>();
        model.blessingList.itemRenderer = (index, cell) => ((ItemBlessing)cell).logic.setInfo(blessings[index]);
        model.blessingList.numItems = blessings.size();
        model.tipLb.visible = blessings.isEmpty();
    }
}

/// <summary>A blessing's card.</summary>
public partial class ItemBlessingLogic
{
    public GAdventureBlessingConfig setInfo(AdventureBlessingData blessing)
    {
        GAdventureBlessingConfig config = GAdventureBlessingConfig.getG(blessing.blessingID)!;
        model.bgLoader.url = GElementTypeConfig.getG(blessing.elementType)!.blessingBgUrl;
        model.blessingIconLoader.url = config.icon;
        model.attLb.text = config.name;
        model.valueLb.text = $"+{config.attributeValue * 100:0}" + (config.effectType == EnumBlessingEffectType.cure ? "%" : "");
        return config;
    }
}
