using System.Globalization;

namespace TarloGame;

public partial class BoardStoneDetailData
{
    /// <summary>The stone of the bag to show; <see cref="stoneData"/> goes before.</summary>
    public long stoneSerialId;
    /// <summary>The stone in the sprite's place that this one would replace; 0 for none.</summary>
    public long oldStoneSerialId;
    public StoneData? stoneData;
    /// <summary>The stone lies in the sprite's place.</summary>
    public bool inlay;
    public int shape;
    public long spriteSerialId;
    /// <summary>One of <see cref="EnumStoneDetailOpenType"/>.</summary>
    public int openType = EnumStoneDetailOpenType.spriteInfo;
    /// <summary>The stones that the sprite wears, by shape.</summary>
    public SMap<int, StoneData> spriteStoneDict = new();
    public int[] spriteShapeArr = [];
}

/// <summary>A stone: what it gives, its set, and its next level.</summary>
public partial class BoardStoneDetailLogic
{
    private const float _heightWithoutButtons = 850;
    private const string _atMost = "已达到最大等级";
    private const uint _plainText = 0x75558AFF, _activeText = 0x9A4523FF;

    private StoneData? _stoneData;
    private GStoneConfig stoneConfig = null!;
    private GStoneQualityConfig qualityConfig = null!;
    private bool formatStone;
    /// <summary>The last level leaves the buttons where they are: the next tap of a row would take the stone out.</summary>
    private bool _wasMaxLevel;

    private bool isShownOnly => model.stateController.selectedIndex == EnumStoneDetailBtnState.none;

    private bool isMaxLevel => _stoneData!.level >= qualityConfig.maxEnhanceLevel;

    /// <summary>The player's own level holds the stone back.</summary>
    private bool isHeld => _stoneData!.level >= UserSystemUtils.getStoneEnhanceLevelLimit();

    private static int wantedLevel => UserSystemUtils.getNextAdventureLevelLimit(EnumAdventureLevelLimitType.stoneEnhance);

    public override void onShow()
    {
        base.onShow();
        model.enhanceBtn.setClick(_ => onEnhanceBtn());
        model.inlayBtn.setClick(_ => onInlayBtn());
        model.uninlayBtn.setClick(_ => onUnInlayBtn());
        model.explainBtn.setClick(_ => BoardExplainLogic.open(EnumExplainType.stone));
        _stoneData = showData.stoneData ?? BagSystemUtils.getStoneDataBySerialId(showData.stoneSerialId);
        if (_stoneData == null || GStoneConfig.getG(_stoneData.stoneCfgId) is not { } kind || GStoneQualityConfig.getG(_stoneData.quality) is not { } quality
            || GStoneShapeConfig.getG(_stoneData.shape) is not { } shape)
            return;
        (stoneConfig, qualityConfig) = (kind, quality);
        _wasMaxLevel = isMaxLevel;
        model.titleBgLoader.url = quality.headlineIcon;
        (model.shapeLoader.url, model.symbolLoader.url) = StoneCells.getIcons(_stoneData);
        (model.nameLb.text, model.shapeLb.text, model.suitLb.text) = (kind.name, shape.name, kind.abilitydescribe);
        model.qualityLb.text = BagSystemUtils.getStoneQualityDesc(_stoneData.quality);
        model.qualityLb.color = uint.Parse(quality.color + "FF", NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        model.attrList.itemRenderer = (index, cell) =>
        {
            int attribute = _stoneData.secondAttrList[index];
            ((ItemStoneAttr)cell).descLb.text = GAttributeConfig.getG(attribute)?.describe + "+" + CommonUtils.toPercent(_stoneData.secondAttrPackage.get(attribute)!.srcValue);
            TipsWordLogic.explain(cell, () => AttributeWords.of(attribute));
        };
        model.attrList.numItems = _stoneData.secondAttrList?.size() ?? 0;
        refreshSuitUI();
        refreshUI();
    }

    private void refreshUI()
    {
        if (_stoneData == null || qualityConfig == null)
            return;
        refreshBtnState();
        refreshEnhanceUI();
        refreshResUI();
    }

    private void refreshEnhanceUI()
    {
        model.levelLb.text = "+" + _stoneData!.level;
        model.hpImg.visible = _stoneData.mainAttribute!.tag == GAttributeType.Hp;
        model.atkImg.visible = !model.hpImg.visible;
        model.numLb.text = _stoneData.mainAttribute.srcValue.ToString("0.#");
        model.nextLb.text = isMaxLevel || isShownOnly ? "" : "→ " + BagSystemUtils.getStoneMainAttr(_stoneData.shape, _stoneData.quality, _stoneData.level + 1)?.srcValue.ToString("0.#");
        // What it would replace, to compare.
        model.wornLb.text = showData.inlay || BagSystemUtils.getStoneDataBySerialId(showData.oldStoneSerialId) is not { mainAttribute: { } worn } old ? ""
            : "现在镶嵌：" + GStoneConfig.getG(old.stoneCfgId)?.name + "+" + old.level + "，" + GAttributeConfig.getG(worn.tag)?.describe + worn.srcValue.ToString("0.#");
    }

    private void refreshBtnState()
    {
        model.stateController.selectedIndex = showData.openType switch
        {
            EnumStoneDetailOpenType.bag or EnumStoneDetailOpenType.spriteDetail => EnumStoneDetailBtnState.enhance,
            EnumStoneDetailOpenType.spriteInfo when showData.inlay => _wasMaxLevel ? EnumStoneDetailBtnState.uninlayOnly : EnumStoneDetailBtnState.uninlay,
            EnumStoneDetailOpenType.spriteInfo => _wasMaxLevel ? EnumStoneDetailBtnState.inlayOnly : EnumStoneDetailBtnState.inlay,
            _ => EnumStoneDetailBtnState.none,
        };
        if (isShownOnly)
            model.height = _heightWithoutButtons;
        model.enhanceBtn.greyed = isMaxLevel || isHeld;
    }

    private void refreshResUI()
    {
        model.resList.visible = !isMaxLevel;
        model.costLb.text = isMaxLevel ? _atMost : "强化消耗";
        model.limitLb.text = model.resList.visible && isHeld && wantedLevel > 0 ? "需要冒险等级" + wantedLevel : "";
        if (model.resList.visible)
            model.resList.logic.render(BagSystemUtils.getStoneEnhanceResData(_stoneData!), model.enhanceBtn.greyed ? null : model.enhanceBtn);
    }

    /// <summary>The shapes of the set: worn, in the bag, or missing.</summary>
    private void refreshSuitUI()
    {
        int[] shapes = showData.openType == EnumStoneDetailOpenType.spriteInfo ? showData.spriteShapeArr : stoneConfig.shape;
        int worn = 0;
        model.suitList.itemRenderer = (index, cell) =>
        {
            int shape = shapes[index];
            GStoneShapeConfig config = GStoneShapeConfig.getG(shape)!;
            var view = (ItemStoneSuit)cell;
            bool isOwn = shape == _stoneData!.shape;
            view.selectController.selectedIndex = isOwn ? 1 : 0;
            if (isOwn)
                view.selectLoader.url = config.linkSelectIcon;
            bool isWorn = showData.spriteStoneDict.get(shape)?.stoneCfgId == _stoneData.stoneCfgId;
            (view.iconLoader.url, string words) = !stoneConfig.shape.Contains(shape) ? (GConstant.stoneNotExistsIcon, "没有这种形状的" + stoneConfig.name)
                : isWorn ? (config.linkActiveGreenIcon, "已经镶嵌")
                : showData.openType != EnumStoneDetailOpenType.spriteDetailBattleEnemy && BagSystemUtils.isHaveStoneData(_stoneData.stoneCfgId, shape) ? (config.linkActiveYellowIcon, "背包里有，可以镶嵌")
                : (config.linkIcon, "还没有找到");
            worn += isWorn ? 1 : 0;
            TipsWordLogic.explain(view, () => config.name + "：" + words);
        };
        model.suitList.numItems = shapes.Length;
        model.suitLb.color = worn < 2 ? _plainText : _activeText;
    }

    // ---- taps ----

    private void onEnhanceBtn()
    {
        StoneData stone = _stoneData!;
        if (isMaxLevel)
        {
            TopTextInfoLogic.refuse(_atMost);
            return;
        }
        if (isHeld)
        {
            if (wantedLevel > 0)
                TopTextInfoLogic.refuse("需要冒险等级达到【" + wantedLevel + "】级");
            return;
        }
        SList<ResData> cost = BagSystemUtils.getStoneEnhanceResData(stone);
        if (!Costs.canPay(cost))
            return;
        EventUseResData.create(cost).dispatch();
        EventStoneEnhanceData.create(stone).dispatch();
        playCommonSound("ui_stone");
        model.strengthen.play();
        ScreenEffects.play(model, "effects/level-up", model.shapeLoader);
        formatStone = true;
    }

    private void onInlayBtn() => inlay(true);

    private void onUnInlayBtn() => inlay(false);

    private void inlay(bool isIn)
    {
        EventStoneInlayData.create(showData.shape, _stoneData!.serialID, isIn ? showData.oldStoneSerialId : 0, isIn, showData.spriteSerialId).dispatch();
        if (isIn)
            playCommonSound("ui_stone");
        formatStone = true;
        dispose();
    }

    [BindSysEvent]
    private void onStoneEnhance(EventStoneEnhanceData evt) => refreshUI();

    public override void onDispose()
    {
        base.onDispose();
        // The bag keeps its order.
        if (formatStone && showData.openType == EnumStoneDetailOpenType.bag)
            EventStoneFormatData.create(GPlayer.data.bag.stoneSortType).dispatch();
    }
}
