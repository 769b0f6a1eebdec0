using Battle;

namespace TarloGame;

/// <summary>Where every guided control reports that the player has done what the tutorial asked.</summary>
public static class BattleGuideHandle
{
    /// <summary>Ends the step on the screen. Ordinary battles have no steps.</summary>
    public static void hideGuideLayerByGuideID()
    {
        if (BattleDriverHandle.getBattleDriver()?.mode is null or EnumBattleModeType.guide)
            EventHideGuideLayerMaskData.create(GuideSystemUtils.currGuideID).dispatch();
    }
}
