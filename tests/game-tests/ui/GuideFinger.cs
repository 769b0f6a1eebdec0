using Tarlo.Toolkit;

namespace Tarlo.Tests;

/// <summary>Does what the tutorial asks.</summary>
public static class GuideFinger
{
    /// <summary>False when no step is on the screen.</summary>
    public static bool follow(ICollection<int>? shown = null)
    {
        int step = GuideSystemUtils.currGuideID;
        if (step <= 0)
            return false;
        if (shown?.Contains(step) == false)
            shown.Add(step);
        if (GGuideConfig.getG(step)!.isTouch == 0)
            Hand.tap("TopGuideComp/handBoard");
        else if (Hand.sees("TopGuideComp/tapContinueTips"))
            Hand.tap("TopGuideComp");
        return true;
    }
}
