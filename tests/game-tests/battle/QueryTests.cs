using Battle;

namespace Tarlo.Tests;

public sealed class QueryTests : IDisposable
{
    private const int _player = EnumUnitFaction.player, _monster = EnumUnitFaction.monster;

    private readonly Field _field = new();

    public void Dispose() => _field.Dispose();

    [Fact]
    public void UnitsAreFoundBySideRowAndWhetherTheyCanAct()
    {
        BattleUnit front = _field.add(_player, 1), back = _field.add(_player, 3), knockedOut = _field.add(_player, 3, 50, 0), fallen = _field.add(_monster, 2, 0, 0);
        fallen.dyUnitData.vimSaveSerialID = 7;
        Assert.Equal([front, back], BattleDriverHandle.getStillActionUnitsWithFaction(_field.battle.units, _player).toArray());
        Assert.Equal([back.serialID, knockedOut.serialID], BattleDriverHandle.getAliveUnitSerialIDsByFactionAndRowNum(_player, 3).toArray());
        SMap<int, SList<BattleUnit>> rows = BattleDriverHandle.getStillAliveUnitsSplitRow(_player);
        Assert.Equal((2, 1, 2), (rows.size(), rows.get(1)!.size(), rows.get(3)!.size()));
        Assert.Equal([0, 0, 1], BattleDriverHandle.getDeadUnitVimSerialIDsAboutFaction().Select(ids => ids.size()));
        SList<BattleUnit> sorted = [back, knockedOut, front];
        BattleUnitHandle.sortUnits(sorted, 1);
        Assert.Equal([front, back, knockedOut], sorted.toArray());
        BattleUnitHandle.sortUnits(sorted, 0);
        Assert.Equal([back, knockedOut, front], sorted.toArray());
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    [InlineData(2, true)]
    public void APlaceGivesThreeOfItsMonstersAndAGuardForTheChest(int box, bool isGuarded)
    {
        GAdventurePlaceConfig place = GAdventurePlaceConfig.getG(101)!;
        GPlayer.data.adventure.curAreaBattleData = new AreaBattleData { placeID = place.key };
        int guard = GAdventureAreaConfig.getG(place.area)!.chestMonsterId;
        int[] ids = BattleDriverHandle.getMonsterIDsInPlace(box);
        for (int i = 0; i < 3; i++)
            Assert.True(isGuarded && i == box ? ids[i] == guard : place.spriteId.Contains(ids[i]));
        Assert.Equal((3, 1), (BattleDriverHandle.getNextColWithSameRow(1), BattleDriverHandle.getNextColWithSameRow(3)));
    }

    [Fact]
    public void SkillsBuffsAndAbilitiesTellAboutThemselves()
    {
        BattleUnit unit = _field.add(_player, 2);
        SkillObj still = Field.learn(unit, Field.hit("1")), moving = Field.learn(unit, Field.hit("1"));
        moving.config.specialArr = [GGSpecialType.Backward];
        Assert.Equal((false, true), (still.canActiveMove(), moving.canActiveMove()));

        GBattleBuffConfig.getGDic().forEachValue(buff => unit.casterGenerateBuff(new BuffBuilderInfo(buff.key, EnumBuffBuilderType.skill), unit));
        int[] counts = unit.buffCtrl.getBuffCount();
        unit.buffCtrl.removeAllBuff();
        Assert.True(counts[0] > 0);
        Assert.Equal([0, counts[1]], unit.buffCtrl.getBuffCount());

        GBattleAbilityConfig ability = GBattleAbilityConfig.getG(GBattleAbilityConfig.getGDic().getSortedKeyList().get(0))!;
        unit.addAbilityObj(ability.key);
        Assert.Equal($"Ability日志----\n精灵{GSpriteInfoConfig.getG(unit.dyUnitData.cfgID)!.name} serialID {unit.serialID} 在第2行第3列\n当前特殊能力列表：\ncfgID：{ability.key} 名字：{ability.name}\n",
            BattleUtils.unitSpecialAbilityLog(unit));
    }
}
