namespace TarloGame;

/// <summary>A blessing's card.</summary>
public partial class ItemBlessingLogic
{
    private AdventureBlessingData? _blessingData;
    private bool _isExplained;

    private GAdventureBlessingConfig row => GAdventureBlessingConfig.getG(_blessingData!.blessingID)!;

    private string attribute => GAttributeConfig.getG(row.attributeId)!.describe;

    private string percent => SpriteTexts.plain(row.attributeValue * 100) + "%";

    public override void onShow()
    {
        base.onShow();
        TipsWordLogic.explainHeld(model, () => isHealing ? "恢复还能行动的精灵" : AttributeWords.of(row.attributeId), _ =>
        {
            if (_isExplained)
                TopTextInfoLogic.show(getDes());
        });
    }

    public void setInfo(AdventureBlessingData blessing, int showType)
    {
        _blessingData = blessing;
        if (GElementTypeConfig.getG(blessing.elementType) is { } element)
            model.bgLoader.url = element.blessingBgUrl;
        model.blessingIconLoader.url = row.icon;
        model.attLb.text = isHealing ? "恢复" + attribute : row.name;
        model.valueLb.text = "+" + percent;
        _isExplained = showType == EnumItemBlessingShowType.adventureBag;
    }

    /// <summary>Says on the card itself why it can't be taken, or that it would be for nothing.</summary>
    public void setLocked(bool isLocked)
    {
        model.mask.visible = isLocked;
        model.noteLb.text = isLocked ? "缺" + GElementTypeConfig.getG(_blessingData!.elementType)!.describe + "精灵" : isWasted ? "现在都是满的" : "";
    }

    private bool isHealing => row.effectType == EnumBlessingEffectType.cure;

    /// <summary>It would heal, and nobody who still stands is hurt.</summary>
    private bool isWasted => isHealing && !AdventureSystemUtilsNormalMode.isAnybodyHurt;

    /// <summary>What the blessing does, or why the team can't have it.</summary>
    public string getDes()
    {
        if (_blessingData == null)
        {
            Ctrl.errorLog("[ItemBlessingLogic.getDes] 获取祝福描述失败！没有祝福数据");
            return "";
        }
        return isHealing ? "所有精灵恢复【" + percent + attribute + "】"
            : model.mask.visible ? "队伍内缺少" + GElementTypeConfig.getG(_blessingData.elementType)!.describe + "精灵"
            : "所有精灵获得【" + attribute + "+" + percent + "】";
    }

    public AdventureBlessingData? getBlessingData()
    {
        if (_blessingData == null)
            Ctrl.errorLog("[ItemBlessingLogic.getBlessingData] 获取祝福失败！没有祝福数据");
        return _blessingData;
    }

    public override void onDispose()
    {
        base.onDispose();
        _blessingData = null;
    }
}
