using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>The ground, and the statue of a lucky room. Each ground of a place lies in a package of its own.</summary>
public partial class ItemBackgroundGroupLogic
{
    private string _roomBgUrl = "", _loadingRoomBgUrl = "";

    /// <summary>Held are that of the ground that is shown, and behind it the next one's.</summary>
    private readonly Queue<string> _packages = new();

    public override void onShow()
    {
        base.onShow();
        hideBlessingStatue();
    }

    /// <summary>The battle's speed has changed.</summary>
    public void refreshShow() => GFGUIUtils.transitionAddBattleSpeedUp(model.showBlessingStatue);

    // ---- the ground ----

    /// <summary>Another ground of the place than the one that is shown.</summary>
    public void refreshInfo(int placeID)
    {
        string[] grounds = [.. (GAdventurePlaceConfig.getG(placeID)?.backName ?? []).Select(ground => "ui://" + ground).Where(ground => ground != _roomBgUrl)];
        if (grounds.Length > 0)
            onLoadBgUrl(grounds[MathUtils.randomRange(0, grounds.Length)]);
    }

    private void onLoadBgUrl(string useBgUrl)
    {
        _loadingRoomBgUrl = useBgUrl;
        string package = useBgUrl["ui://".Length..].Split('/')[0];
        FGUIResLoader.loadPackageRes(package, isLoaded =>
        {
            if (!isLoaded)
                return;
            if (IsDisposed() || useBgUrl != _loadingRoomBgUrl)
            {
                FGUIResLoader.unLoadPackageRes(package);
                return;
            }
            _packages.Enqueue(package);
            showGround(useBgUrl);
        });
    }

    /// <summary>The old ground stays until the new one can be drawn. From the first one on nobody sees the town beneath.</summary>
    private void showGround(string url) => UIPackage.getItemByUrl(url)?.whenLoaded(_ =>
    {
        if (IsDisposed() || url != _loadingRoomBgUrl)
            return;
        model.battleBg.url = _roomBgUrl = url;
        model.parent!.coversAll = true;
        while (_packages.Count > 1)
            FGUIResLoader.unLoadPackageRes(_packages.Dequeue());
    });

    public void refreshTowerBackground() => showGround(_loadingRoomBgUrl = GConstant.towerBattleGround);

    public void refreshPvpBackground() => showGround(_loadingRoomBgUrl = GConstant.islandBattleGround);

    public override void onDispose()
    {
        base.onDispose();
        foreach (string package in _packages)
            FGUIResLoader.unLoadPackageRes(package);
    }

    // ---- the statue ----

    /// <summary>The statue of the area rises; the callback comes also where there is none.</summary>
    public void showBlessingStatue(Action? over)
    {
        if (GAdventurePlaceConfig.getG(GPlayer.data.adventure.curAreaBattleData.placeID) is { } place && GAdventureAreaConfig.getG(place.area) is { } area)
        {
            model.blessingStatueLoader.url = area.statueUrl;
            model.showBlessingStatue.play(over);
            return;
        }
        Ctrl.errorLog("[ItemBackgroundGroupLogic] showBlessingStatue,没有找到冒险地点！");
        over?.Invoke();
    }

    public void hideBlessingStatue() => model.blessingStatueLoader.alpha = 0;
}
