using Tarlo.Host;
using Tarlo.Toolkit;

namespace Tarlo.Tests;

/// <summary>Does what the tutorial asks, and looks at how it is said.</summary>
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
        bool isTapped = GGuideConfig.getG(step)!.isTouch == 0;
        UIObject window = Hand.find("TopGuideComp/handBoard");
        if (isTapped ? window.x < 0 : !Hand.sees("TopGuideComp/tapContinueTips"))
            return true;
        UIObject last = Hand.find(isTapped ? "TopGuideComp/plate" : "TopGuideComp/arrow");
        float top = Hand.find("TopGuideComp/speakerPlate").y, bottom = last.y + last.height;
        Assert.True(top >= 0 && bottom <= Stage.height, $"the text of step {step} leaves the screen: {top} to {bottom}");
        Assert.True(window.height == 0 || bottom <= window.y || top >= window.y + window.height, $"the text of step {step}, {top} to {bottom}, covers what it shows from {window.y} on");
        // The back key takes nothing away that the step points at.
        GameC.keyboard.onSKey(KeyCode.Escape, false);
        Hand.tap(isTapped ? "TopGuideComp/handBoard" : "TopGuideComp");
        return true;
    }
}
