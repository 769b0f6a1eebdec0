namespace Tarlo.Tests;

/// <summary>The texts by which teams travel between the two sides of a duel.</summary>
public class DuelTextTests(RunningGame running) : RulesTest(running)
{
    private const string _plain = "123456-101-30-7-2::0*0*0:0";

    private static PvpSpriteInfo? read(string text, out string reason) => PvpSpriteText.tryReadTeam([text], out reason)?[0];

    [Fact]
    public void ASpriteArrivesAsItLeft()
    {
        static PvpStoneData makeStone(int shape)
        {
            var stone = new PvpStoneData { stoneId = 1, level = 15, shape = shape, quality = 5, mainAttribute = new() { tag = 3, srcValue = 30.5f } };
            stone.secondAttrPackage.put(6, new AttributeItemData { tag = 6, srcValue = 0.00001f });
            stone.secondAttrList.add(6);
            return stone;
        }

        var sprite = new PvpSpriteInfo
        {
            saveSerialID = 123456, spriteCfgId = 101, level = 30, rare = 7, row = 2,
            talents = [new(3, 3, 1)], stones = [makeStone(1), makeStone(2)], abilityIds = [91],
        };
        string text = PvpSpriteText.write(sprite);
        Assert.Equal(text, PvpSpriteText.write(read(text, out _)!));
        Assert.Equal(0.00001f, read(text, out _)!.stones[1].secondAttrPackage.get(6)!.srcValue, 1e-9f);

        (sprite.talents, sprite.stones, sprite.abilityIds) = ([], [], []);
        Assert.Equal(_plain, PvpSpriteText.write(sprite));
        PvpSpriteInfo plain = read(_plain, out _)!;
        Assert.Equal((0, 0, 0), (plain.talents.Count, plain.stones.Count, plain.abilityIds.Count));
    }

    [Theory]
    [InlineData("123456-101-30-7-0::0*0*0:0", null)]
    [InlineData("123456-101-30-7-2::0*0*0", "a sprite without its four sections")]
    [InlineData("123456-101-30-7::0*0*0:0", "a sprite without its five numbers")]
    [InlineData("123456-987654-30-7-2::0*0*0:0", "an unknown species")]
    [InlineData("123456-101-30-8-2::0*0*0:0", "an unknown rarity")]
    [InlineData("123456-101-30-7-4::0*0*0:0", "an unknown row")]
    [InlineData("123456-101-2147483647-7-2::0*0*0:0", "a level that can't be reached")]
    [InlineData("123456-101-30-7-2:1-99-1:0*0*0:0", "a talent's level that can't be reached")]
    [InlineData("123456-101-30-7-2::1*1*1*1*1-9999:0", null)]
    [InlineData("123456-101-30-7-2:987654-1-1:0*0*0:0", "an unknown talent")]
    [InlineData("123456-101-30-7-2::987654*1*1*1*3-5:0", "an unknown stone")]
    [InlineData("123456-101-30-7-2::1*1*99*1*3-5:0", "an unknown shape")]
    [InlineData("123456-101-30-7-2::1*1*1*9*3-5:0", "an unknown quality")]
    [InlineData("123456-101-30-7-2::1*1*1*1*3-NaN:0", "*")]
    [InlineData("123456-101-30-7-2::1*1*1*1*3-1E9:0", "*")]
    [InlineData("123456-101-30-7-2::0*0*0:987654", "an unknown ability")]
    [InlineData("99999999999999999999-101-30-7-2::0*0*0:0", "a number out of range")]
    [InlineData("x-101-30-7-2::0*0*0:0", "*")]
    [InlineData("", "a sprite without its four sections")]
    public void ATextThatBreaksARuleIsRefusedWithItsReason(string text, string? expected)
    {
        PvpSpriteInfo? sprite = read(text, out string reason);
        Assert.Equal(expected == null, sprite != null);
        if (expected is not (null or "*"))
            Assert.Equal(expected, reason);
    }

    [Fact]
    public void TheSameSpriteCannotStandInATeamTwice()
    {
        string text = _plain;
        Assert.Null(PvpSpriteText.tryReadTeam([text, text], out string reason));
        Assert.Equal("a sprite that stands in the team twice", reason);
    }

    [Fact]
    public void IdsFromAPeerLeaveTheOwnCounterAlone()
    {
        long next = BaseSerialData.newSerialID() + 1;
        Assert.Equal(long.MaxValue, read("9223372036854775807-101-30-7-2::0*0*0:0", out _)!.saveSerialID);
        var profile = Json.readForeign<PvpPlayerBattleCustomProfile>("""{"proId":3,"cmdList":[{"proId":3,"op":{"operateType":2,"moveToRowNum":1},"operateMsg":{"serialID":9223372036854775807,"functionBtnInfos":{},"overCallback":null}}]}""")!;
        PvpCmdData command = profile.cmdList[0];
        Assert.Equal((2, 1, long.MaxValue), (command.op!.operateType, command.op.moveToRowNum, command.operateMsg!.serialID));
        Assert.Null(command.operateMsg.functionBtnInfos!.getFunctionInfoByOperateKey(1));
        Assert.InRange(BaseSerialData.newSerialID(), next, next + 10);
    }

    [Theory]
    [InlineData(true, new long[] { 123456, 20001, 30001, 10002, 50000, 19999, 29999 }, new long[] { 3456, 1, 2, 3, 4, 9999, 5 })]
    [InlineData(false, new long[] { 123456, 20001, 30001 }, new long[] { 123456, 20001, 30001 })]
    public void BothSidesNameEveryUnitAlike(bool isRoomOwners, long[] saved, long[] named) => Assert.Equal(named, PvpBattleIds.of(saved, isRoomOwners));
}
