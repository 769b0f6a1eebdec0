namespace TarloData;

/// <summary>What the attribute table says about links, laid out for quick walks. Built once.</summary>
internal sealed class AttributeLinks
{
    private static readonly int[] _none = [];

    /// <summary>For each attribute, those that it acts on in the same unit.</summary>
    public readonly int[][] ownLinkCfg;
    /// <summary>For each attribute, those of the same unit that act on it, in ascending order.</summary>
    public readonly int[][] ownReverseLinkCfg;
    /// <summary>For each attribute, those that it acts on in the other side's unit.</summary>
    public readonly int[][] otherLinkCfg;
    /// <summary>How each attribute acts, one of <see cref="AttributePackage.EnumAttrbuteMergeType"/>.</summary>
    public readonly int[] attributeMergeTypeArr;
    /// <summary>How its recorded values combine, one of <see cref="AttributePackage.EnumAttributeMargeType"/>.</summary>
    public readonly int[] attributeAddRuleArr;

    public AttributeLinks(GAttributeConfig?[] table)
    {
        int size = Math.Max(table.Length, GAttributeType.size);
        ownLinkCfg = fill(size);
        otherLinkCfg = fill(size);
        attributeMergeTypeArr = new int[size];
        attributeAddRuleArr = new int[size];
        foreach (var row in table)
        {
            if (row == null)
                continue;
            attributeMergeTypeArr[row.id] = row.attributeMergeType;
            attributeAddRuleArr[row.id] = row.mergeType;
            if (row.linkType == EnumAttributeLinkType.own)
                ownLinkCfg[row.id] = [.. row.linkTargets.Where(target => !closesCycle(row.id, target))];
            else if (row.linkType == EnumAttributeLinkType.other)
                otherLinkCfg[row.id] = row.linkTargets;
        }
        ownReverseLinkCfg = fill(size);
        for (int target = 0; target < size; target++)
            ownReverseLinkCfg[target] = [.. Enumerable.Range(0, size).Where(id => ownLinkCfg[id].Contains(target))];
    }

    private static int[][] fill(int size)
    {
        int[][] lists = new int[size][];
        Array.Fill(lists, _none);
        return lists;
    }

    private bool closesCycle(int from, int to)
    {
        if (!reaches(to, from))
            return false;
        Ctrl.errorLog($"属性表的连接成环: {from} -> {to}");
        return true;
    }

    private bool reaches(int from, int wanted) => from == wanted || ownLinkCfg[from].Any(next => reaches(next, wanted));
}
