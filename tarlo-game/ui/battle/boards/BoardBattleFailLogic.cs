namespace TarloGame;

/// <summary>For a view of its own after a defeat: a tap on it ends the run.</summary>
public class BoardBattleFailLogic(string name, string subModelName) : BaseLogic(name, subModelName)
{
    public override int getViewType() => EnumViewType.Board;

    public override void onShow()
    {
        base.onShow();
        model!.setClick(_ =>
        {
            dispose();
            EventExitAdventureData.create(false).dispatch();
        });
    }
}
