namespace TarloGame;

public partial class BoardExplainData
{
    /// <summary>One of <see cref="EnumExplainType"/>.</summary>
    public int explainType = EnumExplainType.sprite;
    /// <summary>Puts into a section's text what only the game knows; an empty one isn't shown.</summary>
    public Func<string, string> fill = static text => text;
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
        var sections = new List<(string title, string text)>();
        foreach (int key in GExplainConfig.getGDic().getSortedKeyList())
            if (GExplainConfig.getG(key) is { } row && row.type == showData.explainType && showData.fill(row.content) is not "" and var text)
                sections.Add((row.title, text));
        model.attrList.itemRenderer = (index, cell) => showSection((ItemExplainAttr)cell, sections[index].title, sections[index].text);
        model.attrList.numItems = sections.Count;
        float most = model.height, frame = most - model.attrList.height;
        model.attrList.resizeToFit();
        float needed = model.attrList.height;
        model.attrList.height = most - frame;
        model.height = Math.Min(most, frame + needed);
    }

    private static void showSection(ItemExplainAttr section, string title, string text)
    {
        string[] lines = text.Split('|');
        section.attrTitleLb.text = title;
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
