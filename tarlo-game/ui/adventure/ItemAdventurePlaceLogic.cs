namespace TarloGame;

/// <summary>A place's mark on the map; it is there while the place can be entered.</summary>
public partial class ItemAdventurePlaceLogic
{
    private int placeId;

    public override void onParseFromParent()
    {
        placeId = int.Parse(model.data);
        model.setClick(_ => BoardAdventurePlaceDetailLogic.show(new BoardAdventurePlaceDetailData { placeId = placeId }, null));
        refresh();
    }

    private void refresh()
    {
        if (GPlayer.data?.adventure?.placeData is not { } places)
            return;
        AdventurePlaceData? place = places.get(placeId);
        model.visible = place != null;
        if (place == null)
            return;
        model.placeLoader.url = GAdventurePlaceSizeConfig.getG(place.placeSize)!.arrowUrl;
        model.iconLoader.url = GAdventurePlaceConfig.getG(placeId)!.icon;
    }

    [BindSysEvent]
    private void onExitAdventure(EventExitAdventureData evt) => refresh();

    [BindSysEvent]
    private void onRefreshPlace(EventRefreshPlaceData evt) => refresh();
}
