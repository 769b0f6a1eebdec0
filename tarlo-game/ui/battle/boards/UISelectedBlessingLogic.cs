namespace TarloGame;

public partial class UISelectedBlessingData
{
    public SList<AdventureBlessingData> blessings = new();

    /// <summary>Gets the one that was chosen.</summary>
    public Action<AdventureBlessingData>? overFunc;
}

/// <summary>Lets the player choose one of up to three blessings.</summary>
public partial class UISelectedBlessingLogic
{
    private const int _cards = 3;
    private const float _otherCard = 0.55f;

    private ItemBlessing[] cards => [model.leftBlessing, model.centerBlessing, model.rightBlessing];

    public override void onShow()
    {
        base.onShow();
        showCards();
        model.refreshBlessingBtn.visible = !BattleSystemUtils.isGuideMode() && GameC.ad.haveTimes(GAdvertType.RefreshBless) > 0;
        model.refreshBlessingBtn.setClick(_ => BoardNormalAdLogic.offer(GAdvertType.RefreshBless, drawAgain));
    }

    private void drawAgain()
    {
        var offer = EventRefreshBlessingByAdData.create(_cards);
        offer.dispatch(() => showData.blessings = offer.result ?? showData.blessings);
        model.refreshBlessingBtn.visible = model.selectBtn.visible = false;
        showCards();
    }

    private void showCards()
    {
        for (int i = 0; i < cards.Length; i++)
        {
            cards[i].visible = i < showData.blessings.size();
            if (cards[i].visible)
                bind(cards[i], showData.blessings[i]);
        }
    }

    private void bind(ItemBlessing card, AdventureBlessingData blessing)
    {
        GAdventureBlessingConfig config = card.logic.setInfo(blessing);
        card.alpha = 1;
        card.setClick(_ =>
        {
            foreach (ItemBlessing other in cards)
                other.alpha = other == card ? 1 : _otherCard;
            model.selectBtn.visible = true;
            model.selectBtn.setClick(_ => choose(blessing, config.effectUrl));
        });
    }

    private void choose(AdventureBlessingData blessing, string sound)
    {
        MainC.audio.playSound(sound);
        dispose();
        showData.overFunc?.Invoke(blessing);
    }

    /// <summary>The statue waits for an answer.</summary>
    public override bool onBack() => false;
}
