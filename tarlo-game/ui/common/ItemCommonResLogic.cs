using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>A cell for a resource, an item or a stone; the owner sets its record again at each render.</summary>
public partial class ItemCommonResLogic
{
    /// <summary>The ground of a stone's cell, by its quality.</summary>
    private static readonly string[] _stoneFrames = [.. "dcbas".Select(rarity => "ui://Common/cell-frame-" + rarity)];

    /// <summary>Fills a list whose cells are of this kind.</summary>
    public static void showAll<T>(ListView list, SList<T> things, int showType) where T : BaseResData
    {
        list.itemRenderer = (index, cell) => ((ItemCommonRes)cell).logic.setInfo(things[index], showType);
        list.numItems = things.size();
    }

    private int _showType;
    private BaseResData? resData;
    private int _redPointTipSerialID;

    public override void onShow()
    {
        base.onShow();
        model.redPointTip.logic.initConfigData(GRedPointType.EggOpen);
        model.setClick(_ => onItemResClick());
    }

    private void onItemResClick()
    {
        if (resData is not { } data)
            return;
        if (data is RewardData reward && _showType != EnumItemCommonResShowType.bag)
        {
            if (reward.rewardType == EnumRewardType.stone)
                BoardStoneDetailLogic.show(new BoardStoneDetailData { stoneData = reward.stoneData, openType = EnumStoneDetailOpenType.battle }, null);
            else if (reward.rewardType == EnumRewardType.res)
                openResource(data, EnumResDetailOpenType.battle);
        }
        else if (GResConfig.getG(data.resID) != null)
            openResource(data, EnumResDetailOpenType.bag);
    }

    private static void openResource(BaseResData data, int openType) =>
        BoardResDetailLogic.show(new BoardResDetailData { resId = data.resID, count = (int)data.count, openType = openType }, null);

    /// <param name="showType">One of <see cref="EnumItemCommonResShowType"/>.</param>
    public void setInfo(BaseResData? data, int showType)
    {
        resData = data;
        model.tipLoader.visible = model.lightLoader.visible = false;
        model.tip.stop(false);
        if (resData == null)
        {
            model.itemController.selectedIndex = EnumItemCommonResControllerType.none;
            dropEggCondition();
            return;
        }
        _showType = showType;
        model.qualityLoader.url = "";
        var reward = resData as RewardData;
        if (reward?.rewardType == EnumRewardType.stone)
            showStone(reward.stoneData);
        else if (reward?.rewardType == EnumRewardType.item || resData.resType == EnumResType.item)
            showCount(EnumItemCommonResControllerType.item, GItemConfig.getG(resData.resID)?.iconUrl);
        else if (reward?.rewardType == EnumRewardType.sprite)
            showSprite(reward.spriteData);
        else
        {
            GResConfig? resource = GResConfig.getG(resData.resID);
            showCount(EnumItemCommonResControllerType.res, resource?.iconUrl);
            model.qualityLoader.url = GResQualityTypeConfig.getG(resource?.qualityType ?? 0)?.boardUrl ?? "";
        }
        showEgg(showType == EnumItemCommonResShowType.bag ? GResConfig.getG(resData.resID) : null);
    }

    private void showCount(int page, string? icon)
    {
        model.itemController.selectedIndex = page;
        model.iconLoader.url = icon ?? "";
        model.numLb.text = resData!.count.ToString();
    }

    private void showSprite(SpriteData? sprite)
    {
        model.itemController.selectedIndex = EnumItemCommonResControllerType.item;
        model.iconLoader.url = sprite == null ? "" : GSpriteInfoConfig.getG(sprite.spriteCfgId)?.headUrl ?? "";
        model.qualityLoader.url = sprite == null ? "" : ItemSpriteLogic.getCellFrame(sprite.rare);
        model.numLb.text = "1";
    }

    private void showStone(StoneData? stone)
    {
        model.itemController.selectedIndex = EnumItemCommonResControllerType.stone;
        if (stone == null || GStoneConfig.getG(stone.stoneCfgId) is not { } kind || GStoneShapeConfig.getG(stone.shape) is not { } shape)
        {
            Ctrl.errorLog("[ItemBattleRewardLogic.itemRender] 没有灵石数据");
            return;
        }
        model.iconLoader.url = shape.shapeIcon[stone.quality - 1];
        model.symbolLoader.url = kind.icon[stone.quality - 1];
        model.qualityLoader.url = _stoneFrames[stone.quality - 1];
    }

    // ---- eggs in the bag ----

    private void showEgg(GResConfig? resource)
    {
        if (resource?.type != EnumResType.eleSpriteEgg)
        {
            dropEggCondition();
            return;
        }
        GElementTypeConfig element = GElementTypeConfig.getG(resource.param)!;
        (model.tipLoader.url, model.lightLoader.url) = (element.saleEggLightUrl, element.openEggLightUrl);
        model.tipLoader.visible = model.lightLoader.visible = true;
        model.tip.play();
        if (_redPointTipSerialID == 0)
            _redPointTipSerialID = model.redPointTip.logic.addRefreshConditionFunc(eggRedPointTip);
        model.redPointTip.logic.refreshRed();
    }

    private int eggRedPointTip() => _showType == EnumItemCommonResShowType.bag && resData is { } data && GResConfig.getG(data.resID)?.type == EnumResType.eleSpriteEgg ? (int)data.count : 0;

    private void dropEggCondition()
    {
        if (_redPointTipSerialID == 0)
            return;
        model.redPointTip.logic.refreshRed();
        model.redPointTip.logic.removeRefreshConditionFunc(_redPointTipSerialID);
        _redPointTipSerialID = 0;
    }

    [BindSysEvent]
    private void onOpenSpriteEgg(EventOpenSpriteEggData evt)
    {
        if (_redPointTipSerialID != 0)
            model.redPointTip.logic.refreshRed();
    }
}
