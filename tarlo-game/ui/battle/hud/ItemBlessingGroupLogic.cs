using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>Whether a lucky room still has its blessing to give.</summary>
public partial class ItemBlessingGroupLogic
{
    private const string _healingCard = "ui://Common/bless-card-healing";

    /// <summary>Fetches the pictures of the choice, so that its cards come whole.</summary>
    public static void prepare()
    {
        foreach (BlessingCard card in AdventureSystemUtilsNormalMode.getBlessingCards())
        {
            UIPackage.getItemByUrl(GElementTypeConfig.getG(card.blessing.elementType)?.blessingBgUrl ?? _healingCard)?.whenLoaded(static _ => { });
            UIPackage.getItemByUrl(GAdventureBlessingConfig.getG(card.blessing.blessingID)!.icon)?.whenLoaded(static _ => { });
        }
    }

    public void refreshUIInfo() => refreshUIInfo(false);

    /// <summary>The room was passed last: its blessing is taken.</summary>
    public void refreshLastRoomUIInfo() => refreshUIInfo(true);

    private void refreshUIInfo(bool isLastRoom)
    {
        if (isLastRoom || DYAdventureData.shareData.dropOut)
        {
            model.stateController.selectedPage = "taken";
            DYAdventureData.shareData.setEndData(true, false);
        }
        else if (AdventureSystemUtils.getCurRoomData() is { } room)
        {
            model.stateController.selectedPage = "open";
            UISelectedBlessingLogic.show(new UISelectedBlessingData { roomID = room.ID }, null);
        }
        else
            Ctrl.errorLog("[ItemBlessingGroupLogic.refreshInfo] 刷新祝福信息失败, roomData为空");
    }

    public void hideBlessingUIInfo() => model.stateController.selectedPage = "hidden";
}
