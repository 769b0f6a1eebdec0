namespace TarloGame;

public partial class BoardSpritePromotionData
{
    public long spriteSerialId;
}

/// <summary>Draws another rarity for a sprite, for hearts. Every outcome is shown with its chance.</summary>
public partial class BoardSpritePromotionLogic
{
    private int heartNum;

    public override void onShow()
    {
        base.onShow();
        model.noBtn.setClick(_ => dispose(-1));
        model.yesBtn.setClick(_ => promote());
        if (SpriteSystemUtils.getSpriteDataBySerialId(showData.spriteSerialId) is not { } sprite || GRareTypeConfig.getG(sprite.rare) is not { } rare)
            return;
        SList<GRareTypeConfig> outcomes = SpriteSystemUtils.getCanPromotionRareTypeList();
        model.rareList.itemRenderer = (index, cell) =>
        {
            var item = (ItemSpritePromotion)cell;
            item.before1Loader.url = rare.iconUrl;
            item.after1Loader.url = outcomes[index].iconUrl;
            item.rate1Lb.setVar("num", SpriteTexts.plain(outcomes[index].heartRate * 100)).flushVars();
        };
        model.rareList.numItems = outcomes.size();
        model.iconLoader.url = GResConfig.getG(EnumResId.spriteHeart)?.iconUrl ?? "";
        heartNum = rare.heartNum;
        model.numLb.text = heartNum + "/" + ResUtils.getCount(EnumResId.spriteHeart);
        var cost = new ResData(EnumResId.spriteHeart, heartNum, EnumResType.none);
        model.priceLb.text = Costs.describe(cost);
        Costs.mark(model.numLb, cost);
        Costs.mark(model.yesBtn, cost);
    }

    private void promote()
    {
        if (!ResUtils.isResDataEnough(EnumResId.spriteHeart, heartNum))
        {
            Costs.tellShort(EnumResId.spriteHeart);
            return;
        }
        EventSpritePromotionData.create(showData.spriteSerialId).dispatch();
        dispose(-1);
    }
}
