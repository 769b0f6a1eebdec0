namespace Tarlo.Tests;

/// <summary>The names and values that the analytics service knows.</summary>
public class AnalyticsTests(RunningGame running) : RulesTest(running)
{
    private static string tell(BIDictDynamicData record)
    {
        var all = new Dictionary<string, string>();
        record.onSetParams(all);
        record.dispose();
        Assert.Contains("__saveUuid", all.Keys);
        return string.Join(' ', all.Where(pair => pair.Key[0] != '_').Select(pair => pair.Key + "=" + pair.Value));
    }

    [Fact]
    public void EachRecordHasItsParametersInTheirOrder()
    {
        save.saveDid = "device";
        string ad = GAdvertTypeConfig.getG(2)!.name, s = GRareTypeConfig.getG(5)!.name, d = GRareTypeConfig.getG(1)!.name;
        (BIDictDynamicData record, string told)[] cases =
        [
            (BIAdStartData.create(2), $"userId=device adType=2 adName={ad}"),
            (BIAdFinishData.create(2), $"userId=device adType=2 adName={ad}"),
            (BIAdFailData.create(2, "code:-5"), $"userId=device adType=2 adName={ad} detail=code:-5"),
            (BIAdventureData.create(1, 2, 3, "中", "A,B,", 0, "进入"), "areaID=1 areaLevel=2 placeID=3 placeSize=中 spriteName=A,B, passRoomCount=0 state=进入"),
            (BIAdventureGameLevelingData.create(1, 2, 2), "areaId=1 areaLevel=2 placeSize=2"),
            (BICurTowerData.create("撤退"), "spritesName= state=撤退"),
            (BIGGuideData.create("203", "开始"), "step=203 state=开始"),
            (BIPvpInfoData.create("决胜岛战斗开始"), "info=决胜岛战斗开始"),
            (BISaleShopBuyData.create("蛋", 2, 30), "saleName=蛋 saleCount=2 diamondCount=30"),
            (BISpriteBreachData.create("猫", 5, 3), $"spriteName=猫 rare={s} breachCount=3"),
            (BISpriteEvolutionData.create("猫", 1, 5), $"spriteName=猫 oldRare={d} newRare={s}"),
            (BISpriteRecastData.create("猫", 5), $"spriteName=猫 rare={s}"),
            (BISpriteReleaseData.create("猫", 1), $"spriteName=猫 rare={d}"),
            (BISpriteUpgradeData.create("猫", s, 9), $"spriteName=猫 rare={s} level=9"),
            (BIStoneStrengthenData.create("石", 5, 1, 4), $"spriteName=石 rare={GStoneQualityConfig.getG(5)!.name} shape={GStoneShapeConfig.getG(1)!.name} level=4"),
        ];
        Assert.Equal(cases.Select(one => one.told), cases.Select(one => tell(one.record)));
    }

    [Fact]
    public void ATowerRunNamesAllItsTeams()
    {
        save.adventure.towerBattleData = new TowerModeData
        {
            adventureSpriteDict = { { 1, new() { new AdventureSpriteData { spriteCfgId = 101 }, new AdventureSpriteData { spriteCfgId = 102 } } }, { 2, new() } },
        };
        Assert.Equal($"spritesName={GSpriteInfoConfig.getG(101)!.name},{GSpriteInfoConfig.getG(102)!.name}, state=胜利", tell(BICurTowerData.create("胜利")));
    }
}
