namespace TarloGame;

public partial class BoardSpriteTalentRecreateData
{
    public long spriteSerialId;
}

/// <summary>Asks for the scrolls that a re-roll costs.</summary>
public partial class BoardSpriteTalentRecreateLogic
{
    public override void onShow()
    {
        base.onShow();
        model.noBtn.setClick(_ => dispose(-1));
        if (SpriteSystemUtils.getSpriteDataBySerialId(showData.spriteSerialId) is not { } sprite)
            return;
        int scrollNum = GRareTypeConfig.getG(sprite.rare)?.scrollNum ?? 0;
        model.iconLoader.url = GResConfig.getG(EnumResId.spriteRecreateScroll)?.iconUrl ?? "";
        model.numLb.text = scrollNum + "/" + ResUtils.getCount(EnumResId.spriteRecreateScroll);
        var cost = new ResData(EnumResId.spriteRecreateScroll, scrollNum, EnumResType.none);
        model.priceLb.text = Costs.describe(cost);
        Costs.mark(model.numLb, cost);
        Costs.mark(model.yesBtn, cost);
        model.yesBtn.setClick(_ =>
        {
            if (!ResUtils.isResDataEnough(EnumResId.spriteRecreateScroll, scrollNum))
            {
                Costs.tellShort(EnumResId.spriteRecreateScroll);
                return;
            }
            EventSpriteTalentRecreateData.create(showData.spriteSerialId).dispatch();
            dispose(-1);
        });
    }
}
