using System.Globalization;

namespace TarloGame;

/// <summary>A mark on the bar of days in a row, where a reward waits.</summary>
public partial class ItemSignProgressPointLogic
{
    private int _extraDay;

    public override void onParseFromParent()
    {
        _extraDay = int.TryParse(model.data, CultureInfo.InvariantCulture, out int day) ? day : 0;
        model.numLb.text = _extraDay.ToString(CultureInfo.InvariantCulture);
        refreshUI();
    }

    public void refreshUI()
    {
        if (_extraDay > 0)
            model.stateController.selectedIndex = SignUtils.getContinuousDays() < _extraDay ? EnumSignState.noCanSign
                : SignUtils.isExtraRewardReceive(_extraDay) ? EnumSignState.alreadySign : EnumSignState.canSign;
    }

    [BindSysEvent]
    private void onSign(EventSignData evt) => refreshUI();

    [BindSysEvent]
    private void onNewDay(EventNewdayData evt) => refreshUI();
}
