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
    private const float _heightWithoutButtons = 756;
    private const uint _plainText = 0x909090FF, _activeText = 0x9A4523FF;

    private StoneData? _stone;
    private GStoneConfig _kind = null!;
    private GStoneQualityConfig _quality = null!;
    private bool _hasChanged;

    private bool isMaxLevel => _stone!.level >= _quality.maxEnhanceLevel;

    public override void onShow()
    {
        base.onShow();
        model.enhanceBtn.setClick(_ => enhance());
        model.inlayBtn.setClick(_ => inlay(true));
        model.uninlayBtn.setClick(_ => inlay(false));
        model.explainBtn.setClick(_ => BoardExplainLogic.open(EnumExplainType.stone));
        _stone = showData.stoneData ?? BagSystemUtils.getStoneDataBySerialId(showData.stoneSerialId);
        if (_stone == null || GStoneConfig.getG(_stone.stoneCfgId) is not { } kind || GStoneQualityConfig.getG(_stone.quality) is not { } quality
            || GStoneShapeConfig.getG(_stone.shape) is not { } shape)
            return;
        (_kind, _quality) = (kind, quality);
        model.titleBgLoader.url = quality.headlineIcon;
        (model.shapeLoader.url, model.symbolLoader.url) = StoneCells.getIcons(_stone);
        (model.nameLb.text, model.shapeLb.text, model.suitLb.text) = (kind.name, shape.name, kind.abilitydescribe);
        model.qualityLb.text = BagSystemUtils.getStoneQualityDesc(_stone.quality);
        model.qualityLb.color = uint.Parse(quality.color + "FF", NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        model.attrList.itemRenderer = (index, cell) =>
        {
            int attribute = _stone.secondAttrList[index];
            ((ItemStoneAttr)cell).descLb.text = GAttributeConfig.getG(attribute)?.describe + "+" + (_stone.secondAttrPackage.get(attribute)!.srcValue * 100).ToString("0") + "%";
        };
        model.attrList.numItems = _stone.secondAttrList?.size() ?? 0;
        showSet();
        refresh();
    }

    private void refresh()
    {
        if (_stone == null || _quality == null)
            return;
        model.levelLb.text = "+" + _stone.level;
        model.hpImg.visible = _stone.mainAttribute!.tag == GAttributeType.Hp;
        model.atkImg.visible = !model.hpImg.visible;
        model.numLb.text = _stone.mainAttribute.srcValue.ToString("0.#");
        model.stateController.selectedIndex = showData.openType switch
        {
            EnumStoneDetailOpenType.bag or EnumStoneDetailOpenType.spriteDetail => EnumStoneDetailBtnState.enhance,
            EnumStoneDetailOpenType.spriteInfo when showData.inlay => isMaxLevel ? EnumStoneDetailBtnState.uninlayOnly : EnumStoneDetailBtnState.uninlay,
            EnumStoneDetailOpenType.spriteInfo => isMaxLevel ? EnumStoneDetailBtnState.inlayOnly : EnumStoneDetailBtnState.inlay,
            _ => EnumStoneDetailBtnState.none,
        };
        bool isShownOnly = model.stateController.selectedIndex == EnumStoneDetailBtnState.none;
        if (isShownOnly)
            model.height = _heightWithoutButtons;
        model.resList.visible = !isMaxLevel && !isShownOnly;
        if (model.resList.visible)
            model.resList.logic.render(BagSystemUtils.getStoneEnhanceResData(_stone));
        model.enhanceBtn.greyed = isMaxLevel || _stone.level >= UserSystemUtils.getStoneEnhanceLevelLimit();
    }

    /// <summary>The shapes of the set: worn, in the bag, or missing.</summary>
    private void showSet()
    {
        int[] shapes = showData.openType == EnumStoneDetailOpenType.spriteInfo ? showData.spriteShapeArr : _kind.shape;
        int worn = 0;
        model.suitList.itemRenderer = (index, cell) =>
        {
            int shape = shapes[index];
            GStoneShapeConfig config = GStoneShapeConfig.getG(shape)!;
            var view = (ItemStoneSuit)cell;
            bool isOwn = shape == _stone!.shape;
            view.selectController.selectedIndex = isOwn ? 1 : 0;
            if (isOwn)
                view.selectLoader.url = config.linkSelectIcon;
            if (!_kind.shape.Contains(shape))
                view.iconLoader.url = GConstant.stoneNotExistsIcon;
            else if (showData.spriteStoneDict.get(shape)?.stoneCfgId == _stone.stoneCfgId)
            {
                worn++;
                view.iconLoader.url = config.linkActiveGreenIcon;
            }
            else
                view.iconLoader.url = showData.openType != EnumStoneDetailOpenType.spriteDetailBattleEnemy && BagSystemUtils.isHaveStoneData(_stone.stoneCfgId, shape)
                    ? config.linkActiveYellowIcon : config.linkIcon;
        };
        model.suitList.numItems = shapes.Length;
        model.suitLb.color = worn < 2 ? _plainText : _activeText;
    }

    // ---- taps ----

    private void enhance()
    {
        StoneData stone = _stone!;
        if (isMaxLevel)
        {
            TopTextInfoLogic.show("已达到最大等级");
            return;
        }
        if (stone.level >= UserSystemUtils.getStoneEnhanceLevelLimit())
        {
            int level = UserSystemUtils.getNextAdventureLevelLimit(EnumAdventureLevelLimitType.stoneEnhance);
            if (level >= 1)
                TopTextInfoLogic.show("需要冒险等级达到【" + level + "】级");
            return;
        }
        SList<ResData> cost = BagSystemUtils.getStoneEnhanceResData(stone);
        if (!Costs.canPay(cost))
            return;
        EventUseResData.create(cost).dispatch();
        EventStoneEnhanceData.create(stone).dispatch();
        model.strengthen.play();
        _hasChanged = true;
    }

    private void inlay(bool isIn)
    {
        EventStoneInlayData.create(showData.shape, _stone!.serialID, isIn ? showData.oldStoneSerialId : 0, isIn, showData.spriteSerialId).dispatch();
        _hasChanged = true;
        dispose();
    }

    [BindSysEvent]
    private void onEnhance(EventStoneEnhanceData evt) => refresh();

    public override void onDispose()
    {
        base.onDispose();
        // The bag keeps its order.
        if (_hasChanged && showData.openType == EnumStoneDetailOpenType.bag)
            EventStoneFormatData.create(GPlayer.data.bag.stoneSortType).dispatch();
    }
}
