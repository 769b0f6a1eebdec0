namespace TarloGame;

/// <summary>An area's name, level and experience.</summary>
public partial class ItemAdventureAreaNameLogic
{
    public void refreshUI(int areaId)
    {
        AdventureAreaData? area = GPlayer.data.adventure.areaData?.get(areaId);
        if (GAdventureAreaConfig.getG(areaId) is not { } config || GAdventureAreaLevelConfig.atLevel(area?.level ?? 0) is not { } level)
            return;
        model.levelLb.text = area!.level.ToString();
        model.levelBgLoader.url = config.levelBgUrl;
        model.nameLb.text = config.name;
        model.areaPro.bgLoader.url = config.proBgUrl;
        model.areaPro.proLoader.url = config.proUrl;
        model.areaPro.proLoader.fillAmount = (float)area.exp / level.areaExp;
    }
}
