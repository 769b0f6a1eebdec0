namespace TarloGame;

/// <summary>What both offers say: other words for players who hold a scroll that replaces the video.</summary>
internal static class AdTexts
{
    private const uint _plainStroke = 0x123F70CC;

    public static void show(GAdvertTypeConfig row, ItemAdBtn button, FGUITextField description, FGUITextField scrolls, FGUITextField countTip, FGUITextField progress)
    {
        bool isFree = ResUtils.isFreeAdScroolEnough();
        button.titleLb.text = isFree ? row.noAdWord : row.word;
        button.typeController.selectedIndex = isFree ? EnumAdBtnType.free : EnumAdBtnType.normal;
        if (isFree)
            button.titleLb.strokeColor = _plainStroke;
        description.text = isFree ? row.noAdContent : row.content;
        scrolls.text = isFree ? "免看券还有" + ResUtils.getCount(EnumResId.freeAdScroll) + "张" : "";
        button.greyed = row.dayCount > 0 && GameC.ad.haveTimes(row.id) == 0;
        if (row.dayCount < 1)
            countTip.alpha = progress.alpha = 0;
        else
            progress.text = GameC.ad.haveTimes(row.id) + "/" + row.dayCount;
    }
}
