namespace TarloGame;

public partial class BoardSpriteDetailData
{
    public SpriteDetailData? detailData;
}

/// <summary>The whole card of one sprite: the player's own, a monster, an opponent's or a new one.</summary>
public partial class BoardSpriteDetailLogic
{
    private const int _talents = 6;
    private const uint _asBorn = 0x9A4523FF, _raised = 0x3F880FFF, _lowered = 0xDE3434FF;
    private const float _same = 0.0001f;

    public override void onShow()
    {
        base.onShow();
        model.closeBtn.setClick(_ => dispose());
        model.explainBtn.setClick(_ => BoardExplainLogic.open(EnumExplainType.sprite));
        refreshUI();
    }

    private void refreshUI()
    {
        if (showData.detailData is not { } sprite || GSpriteInfoConfig.getG(sprite.spriteCfgId) is not { } config || GElementTypeConfig.getG(config.likeElement) is not { } element)
            return;
        bool isEnemy = sprite.openType == EnumSpriteDetailOpenType.battleEnemy;
        model.nameLb.text = config.name + (isEnemy ? enemyMark(sprite.enemyType) : SpriteTexts.rareMark(sprite.rare));
        model.titleBgLoader.url = element.areaRibbonUrl;
        model.eleLoader.url = element.iconUrl;
        model.levelLb.text = sprite.level.ToString();
        model.bodyLoader.url = config.bodyUrl;
        model.quality.qualityLoader.url = GRareTypeConfig.getG(sprite.rare)?.iconUrl ?? "";
        if (sprite.itemPackage != null)
            refreshSecondAttr(sprite.itemPackage);
        showWhatIsLeft(sprite);
        refreshStone(sprite, config);
        refreshSkill(sprite, config);
        refreshTalent(sprite);
        model.playerController.selectedPage = isEnemy || sprite.openType == EnumSpriteDetailOpenType.openEgg ? "enemy" : "own";
    }

    private static string enemyMark(int enemyType) => enemyType switch { GEnemyType.Elite => "(精英)", GEnemyType.Leader => "(首领)", _ => "" };

    private void refreshSecondAttr(AttributePackage attributes)
    {
        model.atkLb.text = SpriteTexts.whole(attributes[GAttributeType.Atk]);
        model.hpLb.text = SpriteTexts.whole(attributes[GAttributeType.Hp]);
        show(model.attr1, GAttributeType.Speed);
        show(model.attr2, GAttributeType.Def);
        show(model.attr3, GAttributeType.Hit);
        show(model.attr4, GAttributeType.Dodge);
        show(model.attr5, GAttributeType.Crit);
        show(model.attr6, GAttributeType.Toughness);

        void show(ItemSpriteAttr row, int type)
        {
            TipsWordLogic.explain(row, () => AttributeWords.of(type, attributes[type]));
            float change = attributes[type] - attributes.baseValue(type);
            uint color = Math.Abs(change) <= _same ? _asBorn : change > 0 ? _raised : _lowered;
            // It comes on top of a skill's own chance: "0%" would read as if nothing ever hit.
            string sign = type == GAttributeType.Hit && attributes[type] >= 0 ? "+" : "";
            row.logic.itemRender(GAttributeConfig.getG(type)?.describe + "：", sign + CommonUtils.toPercent(attributes[type]), color);
        }
    }

    /// <summary>Below the whole life, where a run has taken some.</summary>
    private void showWhatIsLeft(SpriteDetailData sprite)
    {
        float? whole = sprite.itemPackage?[GAttributeType.Hp];
        var left = new List<string>(2);
        if (sprite.lifeLeft < whole)
            left.Add("还剩" + SpriteTexts.whole(sprite.lifeLeft.Value));
        if (sprite.vitalityLeft < whole)
            left.Add("活力" + SpriteTexts.whole(sprite.vitalityLeft.Value));
        model.leftLb.text = string.Join('，', left);
        model.life.selectedPage = left.Count > 0 ? "hurt" : "full";
    }

    private void refreshSkill(SpriteDetailData sprite, GSpriteInfoConfig config)
    {
        bool isOwn = sprite.openType is EnumSpriteDetailOpenType.spriteInfo or EnumSpriteDetailOpenType.battleOwn or EnumSpriteDetailOpenType.openEgg;
        model.skill.logic.renderSkillList(config, isOwn, EnumSpriteSkillFrom.spriteDetail);
    }

    private void refreshTalent(SpriteDetailData sprite)
    {
        model.talentList.itemRenderer = (index, cell) => ((ItemSpriteTalent)cell).logic.onItemRender(sprite.talentData, index, EnumSpriteTalentFrom.spriteDetail);
        model.talentList.numItems = _talents;
    }

    // ---- stones ----

    private void refreshStone(SpriteDetailData sprite, GSpriteInfoConfig config)
    {
        model.stoneList.onClickItem.set(context => openStone(sprite, ((ItemSpriteNamePlate)context.data!).logic.stoneData));
        model.stoneList.itemRenderer = (index, cell) =>
            ((ItemSpriteNamePlate)cell).logic.show(config.stoneShape[index], sprite.stoneDict?.get(config.stoneShape[index]));
        model.stoneList.numItems = config.stoneShape.Length;
    }

    private static void openStone(SpriteDetailData sprite, StoneData? stone)
    {
        if (stone == null)
        {
            TopTextInfoLogic.refuse("还未铭刻灵石");
            return;
        }
        BoardStoneDetailLogic.show(new BoardStoneDetailData
        {
            stoneData = stone,
            spriteStoneDict = sprite.stoneDict ?? new(),
            spriteShapeArr = sprite.shapeArr ?? [],
            openType = sprite.openType switch
            {
                EnumSpriteDetailOpenType.battleOwn => EnumStoneDetailOpenType.spriteDetailBattleOwn,
                EnumSpriteDetailOpenType.battlePvpEnemy => EnumStoneDetailOpenType.spriteDetailBattleEnemy,
                _ => EnumStoneDetailOpenType.spriteDetail,
            },
        }, null);
    }

    [BindSysEvent]
    private void onStoneEnhance(EventStoneEnhanceData evt)
    {
        if (showData.detailData is not { } sprite || GSpriteInfoConfig.getG(sprite.spriteCfgId) is not { } config)
            return;
        refreshStone(sprite, config);
        // Who wears it has grown with it.
        if (SpriteSystemUtils.getSpriteDataBySerialId(sprite.spriteSerialId) is { } wearer)
            refreshSecondAttr(sprite.itemPackage = SpriteSystemUtils.createPlayerAttriutePackageData(wearer));
    }
}

/// <summary>A name and a value in one colour.</summary>
public partial class ItemSpriteAttrLogic
{
    public void itemRender(string description, string value, uint color)
    {
        model.descLb.text = description;
        model.numLb.text = value;
        model.descLb.color = model.numLb.color = color;
    }
}
