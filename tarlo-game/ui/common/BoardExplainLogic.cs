namespace TarloGame;

public partial class BoardExplainData
{
    /// <summary>One of <see cref="EnumExplainType"/>.</summary>
    public int explainType = EnumExplainType.sprite;
}

/// <summary>Help on one subject.</summary>
public partial class BoardExplainLogic
{
    public static void open(int explainType) => show(new BoardExplainData { explainType = explainType }, null);

    public override void onShow()
    {
        base.onShow();
        refreshUI();
    }

    private void refreshUI()
    {
        var rows = new List<GExplainConfig>();
        foreach (int key in GExplainConfig.getGDic().getSortedKeyList())
            if (GExplainConfig.getG(key) is { } row && row.type == showData.explainType)
                rows.Add(row);
        model.attrList.itemRenderer = (index, cell) => showSection((ItemExplainAttr)cell, rows[index]);
        model.attrList.numItems = rows.Count;
        float most = model.height, frame = most - model.attrList.height;
        model.attrList.resizeToFit();
        float text = model.attrList.height;
        model.attrList.height = most - frame;
        model.height = Math.Min(most, frame + text);
    }

    private static void showSection(ItemExplainAttr section, GExplainConfig row)
    {
        string[] lines = row.content.Split('|');
        section.attrTitleLb.text = row.title;
        section.attrList.itemRenderer = (index, cell) =>
        {
            var line = (ItemExplainAttrDesc)cell;
            line.descLb.text = lines[index];
            line.height = line.descLb.height;
        };
        section.attrList.numItems = lines.Length;
        section.attrList.resizeToFit();
        section.height = section.attrList.y + section.attrList.height;
    }
}
