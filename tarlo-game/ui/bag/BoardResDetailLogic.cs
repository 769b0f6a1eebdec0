namespace TarloGame;

public partial class BoardResDetailData
{
    public int resId, count;
    /// <summary>One of <see cref="EnumResDetailOpenType"/>.</summary>
    public int openType = EnumResDetailOpenType.bag;
}

/// <summary>What a resource is for and where it comes from. Own eggs are opened here, one with each tap.</summary>
public partial class BoardResDetailLogic
{
    public override void onShow()
    {
        base.onShow();
        model.openBtn.setClick(_ => openEgg());
        refreshUI();
    }

    private void refreshUI()
    {
        if (GResConfig.getG(showData.resId) is not { } resource)
            return;
        model.iconLoader.url = resource.iconUrl;
        model.nameLb.text = resource.name;
        model.numLb.text = showData.count.ToString();
        // A reward's count isn't what the player has.
        model.countLb.text = showData.openType == EnumResDetailOpenType.bag ? "拥有" : "数量";
        model.descLb.text = resource.describe;
        GResQualityTypeConfig quality = GResQualityTypeConfig.getG(resource.qualityType)!;
        (model.qualityLb.text, model.bgLoader.url) = (quality.describe, quality.boardUrl);
        model.getList.itemRenderer = (index, cell) => ((ItemResGet)cell).descLb.text = "- " + resource.getWayDescribe[index];
        model.getList.numItems = resource.getWayDescribe.Length;
        bool isOwnEgg = resource.type == EnumResType.eleSpriteEgg && showData.openType == EnumResDetailOpenType.bag;
        model.resTypeController.selectedIndex = isOwnEgg ? EnumResDetailTpye.egg : EnumResDetailTpye.normal;
        if (!isOwnEgg)
            model.height = model.openBtn.y;
    }

    private void openEgg()
    {
        if (!SpriteSystemUtils.checkSpriteSpaceEnough())
            return;
        EventOpenSpriteEggData.create(showData.resId).dispatch();
        if (!ResUtils.isResDataEnough(showData.resId, 1))
            dispose(-1);
    }

    [BindSysEvent]
    private void onResUpdate(EventResUpdateData evt)
    {
        if (showData.openType == EnumResDetailOpenType.bag)
            model.numLb.text = ResUtils.getCount(showData.resId).ToString();
    }
}
