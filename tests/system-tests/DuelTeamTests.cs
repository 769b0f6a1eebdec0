namespace Tarlo.Tests;

/// <summary>What a changed game may send as its team.</summary>
public class DuelTeamTests(RunningGame running) : RulesTest(running)
{
    private const int _kind = 101;

    /// <summary>A sprite with a stone in every slot, as its owner's game writes it.</summary>
    private static PvpSpriteInfo makeSprite(int kind = _kind)
    {
        SpriteData sprite = addSprite(kind, GRareType.SSS, 30);
        foreach (int shape in GSpriteInfoConfig.getG(kind)!.stoneShape)
        {
            int[] stones = [.. GStoneConfig.getGDic().Where(row => row.shape.Contains(shape)).Select(row => row.id)];
            inlay(sprite, shape, addStone(stones[MathUtils.randomInt(stones.Length)], shape, MathUtils.randomRange2(1, 5)));
        }
        return PvpSpriteText.decodeSpriteData(PvpDataUtils.encodeSpriteInfo(sprite));
    }

    private static string? refuse(List<PvpSpriteInfo> team, bool isRoomOwners = false) =>
        PvpDataUtils.enterTeam(team.Select(PvpSpriteText.write), false, isRoomOwners);

    [Fact]
    public void WhateverAPlayerCanHaveMayDuel()
    {
        int[] kinds = [.. GSpriteInfoConfig.getGDic().Where(row => row.isOpen == EnumConfigBool.TRUE).Select(row => row.id)];
        for (int i = 0; i + PvpSystemUtils.TEAM_SIZE <= kinds.Length; i++)
            Assert.Null(refuse([.. kinds.Skip(i).Take(PvpSystemUtils.TEAM_SIZE).Select(makeSprite)]));
    }

    /// <summary>Older tables may have given what today's don't.</summary>
    [Fact]
    public void AnOldSaveIsBroughtToWhatIsPossible()
    {
        SpriteData sprite = addSprite(_kind, GRareType.SSS, 30);
        int[] possible = GSpriteInfoConfig.getG(_kind)!.talentArr;
        int impossible = GSpriteTalentConfig.getGDic().First(row => !possible.Contains(row.key)).key;
        (int kind, int level)[] saved = [(impossible, 1), (possible[0], 99), (possible[0], 1), (possible[1], 1)];
        for (int i = 0; i < sprite.talentData.talentSerialIdList.size(); i++)
            if (sprite.talentData.talentDict.get(sprite.talentData.talentSerialIdList[i]) is { } talent)
                (talent.cfgId, talent.level, talent.bornLevel) = (saved[Math.Min(i, 3)].kind, saved[Math.Min(i, 3)].level, 1);
        StoneData stone = addStone(1, 1, 3);
        stone.secondAttrPackage.get(stone.secondAttrList[0])!.srcValue = 7;
        inlay(sprite, 1, stone);
        PvpSpriteInfo sent = PvpSpriteText.decodeSpriteData(PvpDataUtils.encodeSpriteInfo(sprite));
        Assert.Equal([(possible[0], SpriteSystemUtils.getTalentLevelByTalentId(possible[0]).size()), (possible[1], 1)], sent.talents.Select(talent => (talent.cfgId, talent.level)));
        Assert.Equal(GStoneQualityConfig.getG(3)!.addRange[0], sent.stones[0].secondAttrPackage.get(stone.secondAttrList[0])!.srcValue);
        Assert.Null(refuse([sent, .. Enumerable.Range(0, PvpSystemUtils.TEAM_SIZE - 1).Select(_ => makeSprite())]));
    }

    public static TheoryData<string, Action<List<PvpSpriteInfo>>> cheats => new()
    {
        { "7 sprites", team => team.Add(makeSprite()) },
        { "5 sprites", team => team.RemoveAt(0) },
        { "a sprite that stands in the team twice", team => team[1] = team[0] },
        { "a guest's sprite with an owner's id", team => team[0].saveSerialID = 7 },
        { "a species that nobody can have", team => team[0] = new PvpSpriteInfo { saveSerialID = 20_000, spriteCfgId = 901, level = 1, rare = 1, row = 1 } },
        { "a level that can't be reached", team => team[0].level = 999 },
        { "talents that the sprite can't have", team => team[0].talents[0] = new PvpTalentInfo(GSpriteTalentConfig.getGDic().First(row => !GSpriteInfoConfig.getG(_kind)!.talentArr.Contains(row.key)).key, 1, 1) },
        { "too many talents", team => team[0].talents.Add(team[0].talents[0]) },
        { "abilities that the sprite can't have", team => team[0].abilityIds = [91] },
        { "abilities that the sprite can't have", team => { team[0].stones.Clear(); team[0].abilityIds = [201]; } },
        { "abilities that the sprite can't have", team => { wakeAbility(team[0]); team[0].abilityIds.Add(team[0].abilityIds[0]); } },
        { "stones that the sprite can't have", team => team[0].stones[0].stoneId = GStoneConfig.getGDic().First(row => !row.shape.Contains(team[0].stones[0].shape)).id },
        { "stones that the sprite can't have", team => team[0].stones.Find(stone => stone.shape == 2)!.mainAttribute = new AttributeItemData { tag = GAttributeType.Atk, srcValue = 1 } },
        { "stones that the sprite can't have", team => fill(team[0].stones[0], 1, 6) },
        { "stones that the sprite can't have", team => fill(team[0].stones[0], 5, 3) },
        { "two stones in one place", team => team[0].stones.Add(team[0].stones[0]) },
    };

    private static void wakeAbility(PvpSpriteInfo sprite)
    {
        GStoneConfig kind = GStoneConfig.getG(1)!;
        foreach (PvpStoneData stone in sprite.stones.Where(stone => kind.shape.Contains(stone.shape)))
            stone.stoneId = kind.id;
        PvpTeamRules.correct(sprite);
        Assert.Contains(kind.abilityId, sprite.abilityIds);
    }

    /// <summary>Gives a stone so many secondary attributes, each as high as a single one of them may be.</summary>
    private static void fill(PvpStoneData stone, int quality, int count)
    {
        stone.quality = quality;
        stone.mainAttribute = BagSystemUtils.getStoneMainAttr(stone.shape, quality, stone.level);
        stone.secondAttrList.clear();
        stone.secondAttrPackage.clear();
        foreach (int tag in GAttributeConfigEx.secondAttributeArr.Take(count))
        {
            stone.secondAttrList.add(tag);
            stone.secondAttrPackage.put(tag, new AttributeItemData { tag = tag, srcValue = GStoneQualityConfig.getG(quality)!.addRange[1] * (quality == 5 ? 4 : 1) });
        }
    }

    [Theory]
    [MemberData(nameof(cheats), DisableDiscoveryEnumeration = true)]
    public void WhatNobodyCanHaveIsRefused(string reason, Action<List<PvpSpriteInfo>> change)
    {
        List<PvpSpriteInfo> team = [.. Enumerable.Range(0, PvpSystemUtils.TEAM_SIZE).Select(_ => makeSprite())];
        Assert.Null(refuse(team));
        DYPvpData.shareData.initReGameData();
        change(team);
        Assert.Equal(reason, refuse(team));
        Assert.True(DYPvpData.shareData.enemySpriteDict.isEmpty());
    }
}
