using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>What the next level brings and costs. Some levels are promotions, which also raise a secondary attribute.</summary>
public partial class SpriteUpgradeLogic
{
    private const uint _upgradeStroke = 0x1F4B1DFF, _promoteStroke = 0x6D1B05FF;

    private readonly Dictionary<string, ItemSpriteAttrUpgrade> itemAttrUpgradeDict = [];
    private SpriteData selectSpriteData = null!;
    private GSpriteInfoConfig spriteInfo = null!;

    public override void onShow()
    {
        base.onShow();
        model.title.navController.selectedIndex = EnumSpriteInfoNavType.upgrade;
        prepare(model.upgradeBtn, _upgradeStroke);
        prepare(model.promoteBtn, _promoteStroke);
    }

    private void prepare(Common9Btn button, uint stroke)
    {
        button.setClick(_ => onUpgradeBtn());
        ((TextField)button.getChild("title")!).strokeColor = stroke;
        button.redTip.logic.initConfigData(GRedPointType.SpriteUpgrade);
        button.redTip.logic.addRefreshConditionFunc(refreshUpgradeTip);
    }

    private static int refreshUpgradeTip() => SpriteSystemUtils.isSelectedSpriteUpgrade() ? 1 : 0;

    public void refreshUI(SpriteData sprite, GSpriteInfoConfig config)
    {
        (selectSpriteData, spriteInfo) = (sprite, config);
        refreshSpriteLevel();
        refreshRedPointTip();
    }

    public void refreshRedPointTip()
    {
        model.upgradeBtn.redTip.logic.refreshRed();
        model.promoteBtn.redTip.logic.refreshRed();
    }

    public void refreshSpriteLevel()
    {
        int level = selectSpriteData.level, next = SpriteSystemUtils.getNextSpriteLevel(level);
        if (GSpriteLevelUpConfig.atLevel(level) is not { } row)
            return;
        AttributePackage attributes = SpriteSystemUtils.createPlayerAttriutePackageData(selectSpriteData);
        (float hp, float atk) = SpriteSystemUtils.getSpriteAttrUpVal(spriteInfo, level);
        bool isLast = level == next, isPromotion = !isLast && row.isPromote == 1;
        float rate = isLast ? 0 : GRareTypeConfig.getG(selectSpriteData.rare)!.spriteGrowRate;
        getItemSpriteAttrUpgrade("level").logic.itemRender(level.ToString(), next.ToString());
        showGain("atk", attributes[GAttributeType.Atk], atk * rate);
        showGain("hp", attributes[GAttributeType.Hp], hp * rate);

        if (isPromotion)
            showPromotion(attributes);
        else if (itemAttrUpgradeDict.TryGetValue("jj", out ItemSpriteAttrUpgrade? promotion))
            promotion.visible = false;

        model.gRes.visible = !isLast;
        model.gMax.visible = isLast;
        model.upgradeBtn.visible = !isLast && !isPromotion;
        model.promoteBtn.visible = isPromotion;
        bool isHeld = level >= UserSystemUtils.getSpriteUpgradeLevelLimit();
        int wanted = isHeld ? UserSystemUtils.getNextAdventureLevelLimit(EnumAdventureLevelLimitType.spriteLevel) : 0;
        model.upgradeBtn.greyed = model.promoteBtn.greyed = isHeld;
        model.resTitleLb.text = isPromotion ? "进阶消耗：" : "升级消耗：";
        SList<ResData> costs = SpriteSystemUtils.getSpriteUpgradeRes(spriteInfo, row);
        // The red point counts gold from videos too.
        model.limitLb.text = wanted > 0 ? "需要冒险等级" + wanted : !isHeld && !ResUtils.isEnough(costs) && costs.All(ResUtils.isPayable) ? "金币可看视频补充" : "";
        if (!isLast)
            model.resList.logic.render(costs, isHeld ? null : isPromotion ? model.promoteBtn : model.upgradeBtn);
    }

    private void showGain(string name, float value, float gain) => getItemSpriteAttrUpgrade(name).logic.itemRender(SpriteTexts.whole(value), SpriteTexts.whole(value + gain));

    private void showPromotion(AttributePackage attributes)
    {
        int done = SpriteSystemUtils.getDySpriteData(selectSpriteData).attrData.promotionNum;
        float[] gain = spriteInfo.secondaryAttributeUp[Math.Min(done, spriteInfo.secondaryAttributeUp.Length - 1)];
        int type = (int)gain[0];
        AttributePackage after = SpriteSystemUtils.createPlayerAttriutePackageData(selectSpriteData);
        after.addAttribute(type, gain[1]);
        ItemSpriteAttrUpgrade row = getItemSpriteAttrUpgrade("jj");
        row.visible = true;
        row.logic.itemRender(SpriteSystemUtils.getSpriteAttrValDesc(attributes, type), SpriteSystemUtils.getSpriteAttrValDesc(after, type), GAttributeConfig.getG(type)?.describe + ": ");
    }

    /// <summary>Rows are made when they are first needed and then stay.</summary>
    private ItemSpriteAttrUpgrade getItemSpriteAttrUpgrade(string subModelName)
    {
        if (!itemAttrUpgradeDict.TryGetValue(subModelName, out ItemSpriteAttrUpgrade? row))
        {
            itemAttrUpgradeDict.Add(subModelName, row = ItemSpriteAttrUpgrade.create(subModelName)!);
            model.upgradeAttrList.addChild(row);
        }
        return row;
    }

    /// <summary>One tap, one level.</summary>
    private void onUpgradeBtn()
    {
        if (selectSpriteData.level >= UserSystemUtils.getSpriteUpgradeLevelLimit())
        {
            int wanted = UserSystemUtils.getNextAdventureLevelLimit(EnumAdventureLevelLimitType.spriteLevel);
            if (wanted >= 1)
                TopTextInfoLogic.refuse("需要冒险等级达到【$1】级", wanted.ToString());
            return;
        }
        if (GSpriteLevelUpConfig.getG(selectSpriteData.level) is not { } row)
            return;
        SList<ResData> costs = SpriteSystemUtils.getSpriteUpgradeRes(spriteInfo, row);
        if (Costs.canPay(costs))
            EventSpriteUpgradeData.create(selectSpriteData.serialID, row.isPromote == 1).dispatch();
    }

    /// <summary>A new adventure level lets sprites rise further.</summary>
    [BindSysEvent]
    private void onAddAdvExp(EventAddAdvExpData evt)
    {
        if (selectSpriteData != null)
            refreshSpriteLevel();
    }

    [BindSysEvent]
    private void onResUpdate(EventResUpdateData evt) => onAmounts();

    [BindSysEvent]
    private void onCurrencyUpdate(EventUpdateCurrencyData evt) => onAmounts();

    private void onAmounts()
    {
        refreshRedPointTip();
        if (selectSpriteData != null)
            refreshSpriteLevel();
    }
}

/// <summary>One value before and after.</summary>
public partial class ItemSpriteAttrUpgradeLogic
{
    /// <summary>An empty label keeps the layout's.</summary>
    public void itemRender(string before, string after, string label = "")
    {
        model.beforeLb.text = before;
        model.afterLb.text = after;
        model.gain.selectedPage = before == after ? "none" : "some";
        if (label != "")
            model.tabLb.text = label;
    }
}
