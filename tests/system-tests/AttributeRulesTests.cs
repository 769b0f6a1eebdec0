namespace Tarlo.Tests;

/// <summary>How sprites and monsters grow, on a kind with round numbers.</summary>
public class AttributeRulesTests : RulesTest, IDisposable
{
    private const int _kind = 7001;
    private readonly GSpriteInfoConfig _config;
    private readonly float _baseRate = GRareTypeConfig.getG(GRareType.D)!.spriteBaseRate, _growRate = GRareTypeConfig.getG(GRareType.D)!.spriteGrowRate;

    public AttributeRulesTests(RunningGame running) : base(running)
    {
        _config = new GSpriteInfoConfig
        {
            id = _kind, hp = 100, atk = 20, likeElement = 1, talentArr = [], stoneShape = [],
            attributeUp = [[10, 5, 2], [20, 8, 3]], secondaryAttributeUp = [[4, 1], [5, 10]],
        };
        GSpriteInfoConfig.getGDic().put(_kind, _config);
        setRates(1, 1);
    }

    void IDisposable.Dispose()
    {
        GSpriteInfoConfig.getGDic().remove(_kind);
        setRates(_baseRate, _growRate);
        Dispose();
    }

    private static void setRates(float baseRate, float growRate)
    {
        GRareTypeConfig rare = GRareTypeConfig.getG(GRareType.D)!;
        (rare.spriteBaseRate, rare.spriteGrowRate) = (baseRate, growRate);
    }

    [Theory]
    [InlineData(1, 1.5f, 1, 150, 30)]
    [InlineData(15, 1, 1, 182, 52)]
    [InlineData(25, 1, 2, 392, 132)]
    public void SpritesGrowByRows(int level, float baseRate, float growRate, float hp, float atk)
    {
        setRates(baseRate, growRate);
        SpriteAttrData values = SpriteSystemUtils.calcSpriteAttrData(new SpriteData { spriteCfgId = _kind, level = level });
        Assert.Equal((hp, hp, atk), (main(GAttributeType.Hp), main(GAttributeType.Vit), main(GAttributeType.Atk)));
        float main(int type) => values.mainAttrPackage.get(type)!.srcValue;
    }

    [Theory]
    [InlineData(15, 85)]
    [InlineData(10, 45)]
    [InlineData(1, 0)]
    [InlineData(25, 125)]
    public void MonstersGrowByTheirOwnCount(int level, float growth)
    {
        GRareTypeConfig rare = GRareTypeConfig.getG(GEnemyTypeConfig.getG(GEnemyType.Normal)!.rareScope[0])!;
        int[] scope = GEnemyTypeConfig.getG(GEnemyType.Normal)!.rareScope;
        try
        {
            GEnemyTypeConfig.getG(GEnemyType.Normal)!.rareScope = [GRareType.D, GRareType.D];
            var unit = DYBattleUnitData.create();
            (unit.cfgID, unit.enemyType) = (_kind, GEnemyType.Normal);
            AttributePackage package = SpriteSystemUtils.createMonsterAttributePackageData(unit, level, new AdventureSpriteData());
            Assert.Equal(100 + growth, package[GAttributeType.Hp]);
        }
        finally
        {
            GEnemyTypeConfig.getG(GEnemyType.Normal)!.rareScope = scope;
        }
    }

    [Fact]
    public void PromotionLevelsRepeatTheLastRow()
    {
        int[] promotions = [.. GSpriteLevelUpConfig.getGDic().Where(row => row.isPromote == 1).Select(row => row.level).Order()];
        SpriteAttrData values = SpriteSystemUtils.calcSpriteAttrData(new SpriteData { spriteCfgId = _kind, level = promotions[3] + 1 });
        Assert.Equal((1, 30), (values.secondAttrPackage.get(4)!.srcValue, values.secondAttrPackage.get(5)!.srcValue));
    }

    [Fact]
    public void OfTwoTalentsOnOneAttributeTheLaterCounts()
    {
        GSpriteTalentLevelConfig[] rows = [.. GSpriteTalentLevelConfig.getGDic().Where(row => row.paramArr.Length == 2 && GSpriteTalentConfig.getG(row.talentKey)!.type == 1).Take(1)];
        var sprite = new SpriteData { spriteCfgId = _kind };
        foreach (int level in new[] { 2, 1 })
        {
            var talent = new TalentInfoData { cfgId = rows[0].talentKey, level = level };
            sprite.talentData.talentDict.put(talent.serialID, talent);
            sprite.talentData.talentSerialIdList.add(talent.serialID);
        }
        SMap<int, AttributeItemData> bonus = SpriteSystemUtils.getSpriteTalentTotalSecondAttr(sprite);
        Assert.Equal(GSpriteTalentLevelConfig.getG(SpriteSystemUtils.getSpriteTalentLevelId(rows[0].talentKey, 1))!.paramArr[1], Assert.Single(bonus).srcValue);
    }

    /// <summary>Bonuses that raise other attributes are in those already; a second package must not add them again.</summary>
    [Fact]
    public void ARecordHoldsEachBonusOnce()
    {
        var package = new AttributePackage();
        package.addAttribute(GAttributeType.Hp, 100);
        package.addAttribute(GAttributeType.HpUp, 0.5f);
        float hp = package[GAttributeType.Hp];
        Assert.True(hp > 100);
        var record = new AdventureSpriteData();
        AdventureSpriteDataUtils.copyAttributes(package, record);
        var next = new AttributePackage();
        foreach (AttributeItemData attribute in record.attrPacks)
            next.addAttribute(attribute.tag, attribute.srcValue);
        Assert.Equal(hp, next[GAttributeType.Hp]);
    }
}
