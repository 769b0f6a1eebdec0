namespace TarloData;

/// <summary>The tutorial's steps by group, and those that interrupt a battle.</summary>
public class GGuideConfigEx : IConfigEx
{
    private const int _interruptsTurn = 2, _opensWithMenu = 3;

    /// <summary>The keys of a group's steps in their order.</summary>
    public static readonly SMap<int, SList<int>> guideGroupDict = new();
    public static readonly SMap<int, int> linkGuideDict = new();
    public static readonly SList<int> interruptGuidableList = new();
    public static readonly SList<int> operateBoardGuidableList = new();

    /// <summary>How many steps a group has.</summary>
    public static int getGroupSize(int groupId) => guideGroupDict.get(groupId)?.size() ?? 0;

    public void onInit()
    {
        guideGroupDict.clear();
        linkGuideDict.clear();
        interruptGuidableList.clear();
        operateBoardGuidableList.clear();
        GGuideConfig.getGDic()?.forEachValue(row =>
        {
            if (guideGroupDict.get(row.groupIndex) is not { } group)
                guideGroupDict.put(row.groupIndex, group = new SList<int>());
            group.add(row.key);
            if (row.preGuideId > 0)
                linkGuideDict.put(row.preGuideId, row.key);
            if (row.time == _interruptsTurn)
                interruptGuidableList.add(row.key);
            if (row.time == _opensWithMenu)
                operateBoardGuidableList.add(row.key);
        });
        foreach (var group in guideGroupDict)
            group.sort();
    }
}
