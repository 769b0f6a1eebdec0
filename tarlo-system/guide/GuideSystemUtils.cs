using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloSystem;

/// <summary>Asks for tutorial steps.</summary>
public static class GuideSystemUtils
{
    /// <summary>The step on the screen, −1 for none.</summary>
    public static int currGuideID = -1;

    private static SMap<int, GuideGroup>? groups => GPlayer.data.guide.guideGroupDict;

    /// <summary>The group that a step belongs to.</summary>
    internal static GuideGroup? getGroup(int step) => GGuideConfig.getG(step) is { } config ? groups?.get(config.groupIndex) : null;

    internal static bool isCurrent(GuideGroup group, int step) =>
        GGuideConfigEx.guideGroupDict.get(group.groupID) is { } steps && group.progress < steps.size() && steps[group.progress] == step;

    /// <summary>Whether a step may be shown now. In the tutorial's battle a group begins in its own room only.</summary>
    public static bool isGuidable(int step)
    {
        if (getGroup(step) is not { isActivable: true } group || !isCurrent(group, step))
            return false;
        if (!BattleSystemUtils.isGuideMode() || group.progress != 0)
            return true;
        int roomID = GGuideConfig.getG(step)!.roomID;
        return roomID <= 0 || AdventureSystemUtils.getCurRoomData()?.ID == roomID;
    }

    /// <summary>A step that may interrupt a battle's wait for the player is due.</summary>
    public static bool checkHeadListAnyGuidable()
    {
        foreach (int step in GGuideConfigEx.interruptGuidableList)
            if (isGuidable(step))
                return true;
        return false;
    }

    /// <summary>Shows a step if it is due; whoever opens a screen with a step calls this.</summary>
    public static bool tryEnterGuide(int guideID, UIObject? touch, UIObject? highLight) =>
        isGuidable(guideID) && send(EventTriggerGuideData.create(guideID, touch, highLight));

    public static bool tryEnterGuide(int guideID, Rect highLightRect, UIObject? touch) =>
        isGuidable(guideID) && send(EventTriggerGuideData.create(guideID, touch, highLightRect));

    public static bool tryEnterGuide(int guideID, Vector2 highLightPoint, UIObject? touch) =>
        isGuidable(guideID) && send(EventTriggerGuideData.create(guideID, touch, highLightPoint));

    private static bool send(EventTriggerGuideData evt)
    {
        evt.dispatch();
        return true;
    }

    /// <summary>Ends a group wherever it stands.</summary>
    public static void closeGuideByGuideKey(int groupID)
    {
        if (groups?.get(groupID) is { } group && group.state != EnumGuideState.end)
            group.setFinishState();
    }

    public static bool isFinishedByGroupID(int groupID) => groups?.get(groupID)?.state == EnumGuideState.end;
}
