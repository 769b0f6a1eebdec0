namespace TarloGame;

/// <summary>The town's upper bar: level, energy, gold and diamonds.</summary>
public partial class UIPlayerInfoLogic
{
    /// <summary>The bar's lower edge, where the pages begin.</summary>
    public static float heightValue { get; private set; }

    public override void onShow()
    {
        base.onShow();
        heightValue = model.y + model.bg.y + model.bg.height;
        model.setBtn.setClick(_ => BoardSettingLogic.show(null));
        model.advExp.setClick(_ => BoardPlayerLogic.show(null));
        model.goldAddBtn.setClick(_ => UIAdUtils.offer(GAdvertType.MoreGold));
        model.energyAddBtn.setClick(_ => UIAdUtils.offer(GAdvertType.MorePower));
        refreshCurrency();
        refreshAdventure();
        refreshOffers();
    }

    private void refreshCurrency()
    {
        model.goldLb.text = UserSystemUtils.getGold().ToString();
        model.diamondLb.text = UserSystemUtils.getDiamond().ToString();
        refreshEnergy();
    }

    private void refreshEnergy()
    {
        int energy = UserSystemUtils.getEnergy(), maximum = UserSystemUtils.getMaxEnergy();
        model.energyLb.text = energy + "/" + maximum;
        model.energyImg.fillAmount = (float)energy / maximum;
        refreshOffers();
    }

    private void refreshAdventure()
    {
        AdventureLevelData level = UserSystemUtils.getAdventureLevelData();
        model.adventureLevelLb.text = level.level.ToString();
        model.advExp.adventureSlider.fillAmount = level.level == UserSystemUtils.getMaxAdventureLevel() ? 1 : (float)level.curAdvExp / level.maxAdvExp;
    }

    private void refreshOffers()
    {
        model.goldAddBtn.visible = GameC.ad.haveTimes(GAdvertType.MoreGold) > 0;
        model.energyAddBtn.visible = GameC.ad.haveTimes(GAdvertType.MorePower) > 0 && UserSystemUtils.getEnergy() < UserSystemUtils.getMaxEnergy();
    }

    [BindSysEvent]
    private void onCurrency(EventUpdateCurrencyData evt) => refreshCurrency();

    [BindSysEvent]
    private void onEnergy(EventUpdateEnergyData evt) => refreshEnergy();

    [BindSysEvent]
    private void onExperience(EventAddAdvExpData evt) => refreshAdventure();

    [BindSysEvent]
    private void onMoreGold(EventGetMoreGoldByAdData evt) => refreshOffers();

    [BindSysEvent]
    private void onMoreEnergy(EventGetMoreEnergyByAdData evt) => refreshOffers();

    [BindSysEvent]
    private void onNewDay(EventNewdayData evt) => refreshOffers();
}
