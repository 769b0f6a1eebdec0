using Battle;

namespace TarloGame;

/// <summary>Where a guided action reports that the player has done what the tutorial asked.</summary>
public static class BattleGuideHandle
{
    /// <summary>Battles other than the tutorial's have no steps: none could end there.</summary>
    public static bool canGuide => BattleDriverHandle.getBattleDriver()?.mode is null or EnumBattleModeType.guide;

    /// <summary>Ends the step on the screen.</summary>
    public static void hideGuideLayerByGuideID()
    {
        if (canGuide)
            EventHideGuideLayerMaskData.create(GuideSystemUtils.currGuideID).dispatch();
    }
}
