using Battle;

namespace TarloGame;

/// <summary>Where a guided action reports that the player has done what the tutorial asked.</summary>
public static class BattleGuideHandle
{
    /// <summary>Ends the step on the screen. Battles other than the tutorial's have none.</summary>
    public static void hideGuideLayerByGuideID()
    {
        if (BattleDriverHandle.getBattleDriver()?.mode is null or EnumBattleModeType.guide)
            EventHideGuideLayerMaskData.create(GuideSystemUtils.currGuideID).dispatch();
    }
}
