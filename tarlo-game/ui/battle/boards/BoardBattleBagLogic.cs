using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>What the run has gathered so far.</summary>
public partial class BoardBattleBagLogic
{
    public override void onShow()
    {
        base.onShow();
        model.closeBtn.setClick(_ => dispose());
        model.emptyLb.visible = !showBag(model.bagList);
    }

    /// <summary>Lists what the run has gathered; false when that is nothing.</summary>
    public static bool showBag(ListView list)
    {
        SList<RewardData> bag = AdventureSystemUtils.getAdventureBagList();
        AdventureSystemUtilsNormalMode.sortAdventureRoomReward(bag);
        ItemCommonResLogic.showAll(list, bag, EnumItemCommonResShowType.adventure);
        return !bag.isEmpty();
    }
}
