namespace TarloGame;

/// <summary>The ground, another one in each room. Each lies in a package of its own, of which one is held.</summary>
public partial class ItemBackgroundGroupLogic
{
    private static readonly string[] _elements = ["", "fire", "ice", "nature", "earth", "lightning"];

    private string _package = "";

    public void refreshInfo(AdventureRoomData room)
    {
        string[] grounds = GAdventurePlaceConfig.getG(GPlayer.data.adventure.curAreaBattleData.placeID)?.backName ?? [];
        if (grounds.Length == 0)
            return;
        string ground = grounds[room.ID % grounds.Length], old = _package;
        _package = ground.Split('/')[0];
        FGUIResLoader.loadPackageRes(_package, isLoaded =>
        {
            if (isLoaded && !IsDisposed())
                model.battleBg.url = "ui://" + ground;
            if (old.Length > 0)
                FGUIResLoader.unLoadPackageRes(old);
        });
    }

    public void refreshTowerBackground() => model.battleBg.url = GConstant.towerBattleGround;

    public void refreshPvpBackground() => model.battleBg.url = GConstant.islandBattleGround;

    public override void onDispose()
    {
        base.onDispose();
        if (_package.Length > 0)
            FGUIResLoader.unLoadPackageRes(_package);
    }

    /// <summary>The statue that gives blessings.</summary>
    public void showBlessingStatue(int element)
    {
        model.blessingStatueLoader.url = "ui://Common/blessing-statue-" + _elements[element];
        model.blessingStatueLoader.visible = true;
        model.showBlessingStatue.play();
    }

    public void hideBlessingStatue() => model.blessingStatueLoader.visible = false;
}
