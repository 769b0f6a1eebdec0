namespace TarloGame;

/// <summary>All rules of battle that the player has met so far.</summary>
public partial class BoardAdventureTeachLogic
{
    public override void onShow()
    {
        base.onShow();
        model.closeBtn.setClick(_ => dispose(-1));
        var ids = new List<int>();
        GPlayer.data.adventure.adventureTeachDataMap.forEach((id, _) => ids.Add(id));
        ids.Sort();
        model.teachViewList.itemRenderer = (index, cell) => ((ItemAdventureTeach)cell).logic.setInfo(ids[index]);
        model.teachViewList.numItems = ids.Count;
    }
}
