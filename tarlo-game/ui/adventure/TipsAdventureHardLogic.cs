namespace TarloGame;

public partial class TipsAdventureHardData
{
    public int placeId;

    /// <summary>Places the tip; without it, it stands where its layout says.</summary>
    public Action<TipsAdventureHard>? posCb;
}

/// <summary>What a harder place brings.</summary>
public partial class TipsAdventureHardLogic
{
    public override void onShow()
    {
        base.onShow();
        config.isCenter = false;
        if (GPlayer.data.adventure.placeData.get(showData.placeId) is not { } place || GAdventureChallengeConfig.getG(place.challengeId) is not { } challenge)
            return;
        int level = Math.Max(place.hard - 1, 0);
        model.abilityLb.text = GBattleAbilityConfig.getG(challenge.abblityArr[level])?.abilitydescribe ?? "";
        model.rewardLb.setVar("eggRate", CommonUtils.toHundredths(GConstant.challengeEssenceRateArr[level]).ToString()).flushVars();
        model.hardController.selectedIndex = place.hard;
        showData.posCb?.Invoke(model);
    }
}
