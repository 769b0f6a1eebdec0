namespace TarloSystem;

/// <summary>The tutorial's progress: groups of steps, each passed in order.</summary>
public partial class GuideSystem : BaseSystem<SDGuideData>
{
    public override void onStartUpdate()
    {
        base.onStartUpdate();
        initGuideDatas();
    }

    /// <summary>Brings the saved groups in line with the tables; one that was broken off goes on from its restart point.</summary>
    private void initGuideDatas()
    {
        SMap<int, GuideGroup> groups = saveData.guideGroupDict;
        groups.forEachS((id, _) =>
        {
            if (!GGuideConfigEx.guideGroupDict.contains(id))
                groups.remove(id);
        });
        GGuideConfigEx.guideGroupDict.forEach((id, steps) =>
        {
            if (groups.get(id) is not { } group)
                groups.put(id, group = new GuideGroup { groupID = id, state = EnumGuideState.inactivated });
            if (group.isActivable)
            {
                group.progress = group.reStartProgress;
                if (group.progress == steps.size() || isFinishedBefore(steps, group.progress))
                    group.setFinishState();
            }
            if (group.state == EnumGuideState.inactivated)
                group.state = EnumGuideState.active;
        });
    }

    private static bool isFinishedBefore(SList<int> steps, int progress)
    {
        for (int i = 0; i < Math.Min(progress, steps.size()); i++)
            if (GGuideConfig.getG(steps[i])?.isFinish == EnumConfigBool.TRUE)
                return true;
        return false;
    }

    [BindSysEvent]
    private void onTriggerGuideEvent(EventTriggerGuideData evt)
    {
        if (GuideSystemUtils.getGroup(evt.guideID) is { state: EnumGuideState.active } group && GuideSystemUtils.isCurrent(group, evt.guideID))
            group.state = EnumGuideState.exec;
    }

    [BindSysEvent]
    private void onGuidePassedEvent(EventGuideSetPassedData evt)
    {
        // Also after a refusal: a battle may have closed the group of the step that is still on the screen.
        GuideSystemUtils.currGuideID = -1;
        if (GuideSystemUtils.getGroup(evt.guideID) is not { state: EnumGuideState.exec } group || !GuideSystemUtils.isCurrent(group, evt.guideID))
            return;
        evt.sysResult = true;
        group.progress++;
        // Its steps cost the player something, so none is asked for twice.
        if (group.groupID == EnumGuideGroup.levelUp)
            group.reStartProgress = group.progress;
        if (group.progress < GGuideConfigEx.getGroupSize(group.groupID))
            return;
        foreach (GuideGroup other in saveData.guideGroupDict)
            if (other.state == EnumGuideState.inactivated)
                other.setFinishState();
        group.setFinishState();
    }

    /// <summary>Whoever opens an egg knows how, asked or not. With that lesson still open, all later ones would wait for another egg.</summary>
    [BindSysEvent]
    private void onOpenSpriteEgg(EventOpenSpriteEggData evt) => GuideSystemUtils.closeGuideByGuideKey(EnumGuideGroup.hatching);

    /// <summary>The same goes for setting out.</summary>
    [BindSysEvent]
    private void onInitAreaBattle(EventInitAreaBattleData evt) => GuideSystemUtils.closeGuideByGuideKey(EnumGuideGroup.firstAdventure);
}
