namespace Tarlo.Tests;

/// <summary>Teams as they come into a duel.</summary>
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

    [Fact]
    public void StonesTravelAtTheirHighestLevelWithTheAbilityThatTheyWake()
    {
        GStoneConfig kind = GStoneConfig.getG(1)!;
        SpriteData sprite = addSprite(_kind, GRareType.SSS, 30);
        int[] shapes = [.. GSpriteInfoConfig.getG(_kind)!.stoneShape.Intersect(kind.shape).Take(2)];
        StoneData[] stones = [.. shapes.Select(shape => addStone(kind.id, shape, 3))];
        for (int i = 0; i < shapes.Length; i++)
            inlay(sprite, shapes[i], stones[i]);
        int tag = stones[0].secondAttrList[0];
        stones[0].secondAttrPackage.get(tag)!.srcValue = 7;
        PvpSpriteInfo sent = PvpSpriteText.decodeSpriteData(PvpDataUtils.encodeSpriteInfo(sprite));
        Assert.Equal([kind.abilityId], sent.abilityIds);
        PvpStoneData first = sent.stones.Find(stone => stone.shape == shapes[0])!;
        Assert.Equal(BagSystemUtils.getStoneMainAttr(shapes[0], 3, BagSystemUtils.getStoneMaxLevel())!.srcValue, first.mainAttribute!.srcValue);
        // No stone of its quality has so much.
        Assert.Equal(GStoneQualityConfig.getG(3)!.addRange[0], first.secondAttrPackage.get(tag)!.srcValue);
    }

    public static TheoryData<string?, Action<List<PvpSpriteInfo>>> teams => new()
    {
        { "7 sprites", team => team.Add(makeSprite()) },
        { "5 sprites", team => team.RemoveAt(0) },
        { "a sprite that stands in the team twice", team => team[1] = team[0] },
        { "a guest's sprite with an owner's id", team => team[0].saveSerialID = 7 },
        { null, team => (team[0].talents, team[0].abilityIds, team[0].stones[0].mainAttribute!.srcValue) = ([new(1, 1, 1), new(1, 1, 1)], [91], 9999) },
    };

    /// <summary>What a friend's sprites can do is his affair.</summary>
    [Theory]
    [MemberData(nameof(teams), DisableDiscoveryEnumeration = true)]
    public void ATeamIsSixSpritesThatBothSidesCanTellApart(string? reason, Action<List<PvpSpriteInfo>> change)
    {
        List<PvpSpriteInfo> team = [.. Enumerable.Range(0, PvpSystemUtils.TEAM_SIZE).Select(_ => makeSprite())];
        change(team);
        Assert.Equal(reason, refuse(team));
        Assert.Equal(reason == null ? PvpSystemUtils.TEAM_SIZE : 0, DYPvpData.shareData.enemySpriteDict.size());
    }
}
