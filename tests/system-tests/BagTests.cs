namespace Tarlo.Tests;

public class BagTests(RunningGame running) : RulesTest(running)
{
    [Fact]
    public void EachRecordOfAPriceIsSpentOnItsOwn()
    {
        give((EnumResId.scroll, 5), (EnumResId.gold, 10));
        EventUseResData.create(new SList<ResData> { new(EnumResId.scroll, 5, 0), new(EnumResId.gold, 11, 0) }).dispatch();
        expectError("货币数量不足");
        Assert.Equal((0, 10), (ResUtils.getCount(EnumResId.scroll), UserSystemUtils.getGold()));
        Assert.False(save.bag.resDict.contains(EnumResId.scroll));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    [InlineData(3, 2)]
    [InlineData(4, 3)]
    [InlineData(5, 3)]
    public void QualityDecidesTheSecondaryAttributes(int quality, int count)
    {
        GStoneConfig kind = GStoneConfig.getGDic().First();
        GStoneQualityConfig row = GStoneQualityConfig.getG(quality)!;
        for (int i = 0; i < 50; i++)
        {
            StoneData stone = BagSystemUtils.createStoneData(kind.id, kind.shape[0], quality, 0);
            Assert.Equal(count, stone.secondAttrPackage.size());
            Assert.Equal(stone.secondAttrList.Order(), stone.secondAttrPackage.Select(attribute => attribute.tag).Order());
            Assert.All(stone.secondAttrPackage, attribute => Assert.Equal(attribute.srcValue, BagSystemUtils.getFixStoneSecondAttr(quality, attribute.srcValue)));
        }
        Assert.Equal(row.addRange[0], BagSystemUtils.getFixStoneSecondAttr(quality, 9));
    }

    [Fact]
    public void AStoneAndItsSpriteKnowEachOther()
    {
        SpriteData sprite = SpriteSystemUtils.getSelectedSprite()!;
        int shape = GSpriteInfoConfig.getG(sprite.spriteCfgId)!.stoneShape[0];
        StoneData first = addStone(SpriteTests.kindFor(shape), shape, 5), second = addStone(SpriteTests.kindFor(shape), shape, 5);
        Assert.True(BagSystemUtils.getSelectedSpriteCanWearStone());
        float hp = SpriteSystemUtils.createPlayerAttriutePackageData(sprite)[first.mainAttribute!.tag];
        inlay(sprite, shape, first);
        Assert.True(SpriteSystemUtils.createPlayerAttriutePackageData(sprite)[first.mainAttribute.tag] > hp);
        inlay(sprite, shape, second, first.serialID);
        inlay(sprite, shape, second, first.serialID);
        Assert.Empty(first.spriteSerialIdList);
        Assert.Equal(sprite.serialID, Assert.Single(second.spriteSerialIdList));
        Assert.Equal(second.serialID, sprite.stoneDict.get(shape));

        EventStoneSplitData.create([first.serialID, second.serialID]).dispatch();
        Assert.Empty(sprite.stoneDict);
        Assert.Equal(0, save.bag.stoneDict.count);
        Assert.Equal(2, AchievementSystemUtils.getAchievementProgress(GAchievementType.SplitStone));
        Assert.True(ResUtils.getCount(EnumResId.normalStonePiece) + ResUtils.getCount(EnumResId.rareStonePiece) + ResUtils.getCount(EnumResId.bestStonePiece) > 0);
    }

    [Fact]
    public void AStoneGrowsToItsQualitysBound()
    {
        GStoneShapeConfig shape = GStoneShapeConfig.getGDic().First(row => row.type != 1 && GStoneConfig.getGDic().Any(kind => kind.shape.Contains(row.id)));
        GStoneQualityConfig quality = GStoneQualityConfig.getG(2)!;
        StoneData stone = addStone(SpriteTests.kindFor(shape.id), shape.id, 2, quality.maxEnhanceLevel - 1);
        for (int i = 0; i < 2; i++)
            EventStoneEnhanceData.create(stone).dispatch();
        Assert.Equal(quality.maxEnhanceLevel, stone.level.v);
        Assert.Equal(MathF.Floor(quality.mainAttributeRate * GStoneLevelConfig.getG(stone.level)!.hp), stone.mainAttribute!.srcValue);
    }

    [Theory]
    [InlineData(StoneSortType.level, "c a b")]
    [InlineData(StoneSortType.quality, "b c a")]
    public void StonesSort(int type, string expected)
    {
        GStoneConfig kind = GStoneConfig.getGDic().First();
        var names = new Dictionary<long, string>
        {
            [addStone(kind.id, kind.shape[0], 1, 2).serialID] = "a",
            [addStone(kind.id, kind.shape[0], 3, 0).serialID] = "b",
            [addStone(kind.id, kind.shape[0], 2, 2).serialID] = "c",
        };
        EventStoneFormatData.create(type).dispatch();
        Assert.Equal(expected, string.Join(' ', save.bag.stoneDict.getKeys().Select(id => names[id])));
    }

    [Fact]
    public void TwoStonesOfAKindWakeItsAbility()
    {
        (GSpriteInfoConfig sprite, GStoneConfig kind, int[] shapes) = GSpriteInfoConfig.getGDic()
            .SelectMany(row => GStoneConfig.getGDic().Select(stone => (row, stone, row.stoneShape.Intersect(stone.shape).ToArray())))
            .First(found => found.Item3.Length >= 2);
        SpriteData owner = addSprite(sprite.id);
        inlay(owner, shapes[0], addStone(kind.id, shapes[0], 1));
        Assert.Empty(SpriteSystemUtils.getStoneAbilityIdList(owner.stoneDict));
        inlay(owner, shapes[1], addStone(kind.id, shapes[1], 1));
        Assert.Equal([kind.abilityId], SpriteSystemUtils.getStoneAbilityIdList(owner.stoneDict));
        Assert.Equal(1, SpriteSystemUtils.getStoneAbilityPair(owner).awake);
    }
}
