using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>The ground, another one in each room. Each lies in a package of its own.</summary>
public partial class ItemBackgroundGroupLogic
{
    private static readonly string[] _elements = ["", "fire", "ice", "nature", "earth", "lightning"];

    /// <summary>The ground that is wanted.</summary>
    private string _ground = "";

    /// <summary>Held until the battle ends: a run comes back to its few grounds again and again.</summary>
    private readonly List<string> _packages = [];

    public void refreshInfo(AdventureRoomData room)
    {
        string[] grounds = GAdventurePlaceConfig.getG(GPlayer.data.adventure.curAreaBattleData.placeID)?.backName ?? [];
        if (grounds.Length == 0)
            return;
        string ground = _ground = "ui://" + grounds[room.ID % grounds.Length], package = grounds[room.ID % grounds.Length].Split('/')[0];
        FGUIResLoader.loadPackageRes(package, isLoaded =>
        {
            if (isLoaded && (IsDisposed() || _packages.Contains(package)))
                FGUIResLoader.unLoadPackageRes(package);
            else if (isLoaded)
                _packages.Add(package);
            // The old ground stays until the new one can be drawn.
            if (isLoaded && !IsDisposed())
                UIPackage.getItemByUrl(ground)?.whenLoaded(_ =>
                {
                    if (!IsDisposed() && ground == _ground)
                        model.battleBg.url = ground;
                });
        });
    }

    public void refreshTowerBackground() => model.battleBg.url = GConstant.towerBattleGround;

    public void refreshPvpBackground() => model.battleBg.url = GConstant.islandBattleGround;

    public override void onDispose()
    {
        base.onDispose();
        _packages.ForEach(FGUIResLoader.unLoadPackageRes);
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
