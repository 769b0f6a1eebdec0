namespace TarloGame;

/// <summary>What the statues have given in this run.</summary>
public partial class BoardAdventureBlessingLogic
{
    public override void onShow()
    {
        base.onShow();
        model.closeBtn.setClick(_ => dispose());
        SList<AdventureBlessingData> blessings = AdventureSystemUtilsNormalMode.getAdventureAllBlessing();
        model.blessingList.itemRenderer = (index, cell) => ((ItemBlessing)cell).logic.setInfo(blessings[index], EnumItemBlessingShowType.adventureBag);
        model.blessingList.numItems = blessings.size();
        model.tipLb.visible = blessings.isEmpty();
    }
}
