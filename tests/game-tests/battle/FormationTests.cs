using Battle;
using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>What the field shows of a battle, and when.</summary>
public sealed class FormationTests : GameTest
{
    public FormationTests()
    {
        OrdinaryRun.begin(EnumAdventureRoomType.battle);
        AdventureSystemUtils.getCurRoomData()!.battleType = EnumBattleType.contactBattle;
    }

    private static SpriteGroupLogic field => Hand.find<SpriteGroup>("UIBattleCenter/spriteGroup").logic;

    private static BattleUnit[] unitsOf(int faction) => [.. BattleDriverHandle.getBattleDriver()!.units.Where(unit => unit.dyUnitData.faction == faction)];

    private static ItemUnitLogic cardOf(BattleUnit unit) => field.getItemUnitBySpriteID(unit.serialID)!;

    private void openMenu()
    {
        OrdinaryRun.show();
        // All three monsters may come first.
        Assert.True(_game.host.runUntil(() => Hand.reaches("operationGroup/rest"), 30_000));
        _game.host.run(600);
    }

    /// <summary>The last row stands beneath the bar at the top.</summary>
    [Fact]
    public void AMonsterThatMovesBackKeepsItsMarkInSight()
    {
        openMenu();
        ItemUnitLogic card = cardOf(unitsOf(EnumUnitFaction.monster)[0]);
        card.setRow(1);
        float near = card.model.itemUnitUI.intentionBtn.y;
        card.setRow(SpriteGroupLogic.ROWS);
        Assert.True(card.model.itemUnitUI.intentionBtn.y > near);
        card.setRow(1);
        Assert.Equal(near, card.model.itemUnitUI.intentionBtn.y);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void ACardTellsAHitWhenItLands(int speedUp)
    {
        GPlayer.data.user.settingData.battleSpeedUp = speedUp;
        openMenu();
        BattleUnit monster = unitsOf(EnumUnitFaction.monster)[0];
        string before = cardOf(monster).model.itemUnitUI.hpLb.text;
        BattleUnit caster = BattleDriverHandle.getTurnQueueManager().getCurrUnit()!;
        var result = new SpellSkillCmdResultData { skillCfgID = caster.skillSMap[0].cfgID, skillEffectType = EnumSkillEffectType.hit };
        result.targetDatas.add(new BattleSkillTargetResultData { unitSerialID = monster.serialID, resultData = new DPHResultData { damageValue = 7, isHitSucess = true } });
        monster.dyUnitData.vit -= 7;
        GBattleSkillPhaseConfig phase = GBattleSkillPhaseConfig.getG(caster.skillSMap[0].config.skillphase)!;
        phase.damageNode = [[0.3f, 0.5f], [0.9f, 0.5f]];

        field.execSpellSkillCmd(result, caster.serialID);
        float speed = BattleSystemUtils.getBattleSpeed();
        _game.host.run((int)(250 / speed));
        Assert.Equal(before, cardOf(monster).model.itemUnitUI.hpLb.text);
        _game.host.run((int)(500 / speed));
        Assert.Equal("-4", Hand.read("damagesGroup/hpLb"));
        _game.host.run((int)(600 / speed));
        Assert.Equal(MathF.Floor(monster.dyUnitData.vit).ToString("0"), cardOf(monster).model.itemUnitUI.hpLb.text);
        Assert.Empty(_game.errors);
    }

    /// <summary>Also one that is drawn for a single row.</summary>
    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(1, 2, 2)]
    [InlineData(1, 2, 3)]
    public void AnEffectStandsOnceInTheMiddleOfTheRowsThatItHits(params int[] rows)
    {
        openMenu();
        var places = new List<float>();
        field.addPlaySKillFunc((_, _, place, _) => places.Add(place.y));
        BattleUnit caster = BattleDriverHandle.getTurnQueueManager().getCurrUnit()!;
        foreach (int side in new[] { EnumUnitFaction.player, EnumUnitFaction.monster })
        {
            var result = new SpellSkillCmdResultData { skillCfgID = 101, skillEffectType = EnumSkillEffectType.none };
            foreach (var (unit, row) in unitsOf(side).Zip(rows))
            {
                cardOf(unit).setRow(row);
                result.targetDatas.add(new BattleSkillTargetResultData { unitSerialID = unit.serialID });
            }
            field.execSpellSkillCmd(result, caster.serialID);
        }
        float middle = (float)rows.Distinct().Average();
        Assert.Equal(new[] { EnumUnitFaction.player, EnumUnitFaction.monster }.Select(side => field.model.y + field.getUnitTargetPosY(middle, side)), places);
    }

    [Fact]
    public void WhoeverWaitsForASideHearsOnceAlsoWhenNobodyIsThere()
    {
        openMenu();
        int entered = 0, fallen = 0;
        ItemUnitsGroupLogic units = Hand.find<ItemUnitsGroup>("UIBattleCenter/unitsGroup").logic;
        units.playersEnter(() => entered++);
        units.playersSneakEnter(() => entered++);
        _game.host.run(2500);
        Assert.Equal(2, entered);
        units.onExitAdventure();
        units.enemysEnter(() => entered++);
        units.loserFactionDie(EnumBattleResultState.win, () => fallen++);
        _game.host.run(1500);
        Assert.Equal((3, 1), (entered, fallen));
    }

    [Fact]
    public void AFallenUnitLeavesTheFieldAndTheOthersCloseTheRow()
    {
        openMenu();
        BattleUnit[] team = unitsOf(EnumUnitFaction.player);
        foreach (BattleUnit unit in team)
            unit.dyUnitData.rowNum = 1;
        team[0].dyUnitData.hp = 0;
        BattleUnitHandle.unitsRefreshCoor(BattleDriverHandle.getStillAliveUnitsSplitRow(EnumUnitFaction.player));
        EventSpriteDeadData.create(new SList<long> { team[0].serialID }, BattleDriverHandle.getStillAliveUnitSerialIDsWithFaction(EnumUnitFaction.player), true, 900).dispatch();
        _game.host.run(1200);
        Assert.Null(field.getItemUnitBySpriteID(team[0].serialID));
        foreach (BattleUnit unit in team.Skip(1))
        {
            Host.Vector2 place = field.getPositionByCoor(EnumUnitFaction.player, 1, unit.dyUnitData.colNum);
            Assert.Equal((place.x, place.y), (cardOf(unit).model.x, cardOf(unit).model.y));
        }
        // Its turn may still come and go.
        team[0].dyUnitData.unitAvatar!.getFocus();
        team[0].dyUnitData.unitAvatar!.loseFocus();
        Assert.Empty(_game.errors);
    }

    [Fact]
    public void ATapOnACardExplainsItsSprite()
    {
        openMenu();
        Hand.tap(cardOf(unitsOf(EnumUnitFaction.monster)[0]).model);
        _game.host.run(600);
        Assert.True(Hand.sees("BoardSpriteDetail"));
        Assert.Empty(_game.errors);
    }

    [Fact]
    public void AFingerThatRestsOnACardReadsItsMarksAndIsNoTap()
    {
        openMenu();
        BattleUnit monster = unitsOf(EnumUnitFaction.monster)[0];
        monster.casterGenerateStateObj(EnumStateType.imprison, monster);
        Component card = cardOf(monster).model;
        Host.Vector2 middle = card.localToRoot(new Host.Vector2(card.width / 2, card.height / 2));
        Stage.touchBegin(0, middle.x, middle.y);
        _game.host.run(600);
        Assert.Contains("禁锢（剩2回合）：" + GTeachConfig.getG(GTeachPointType.StateImprison)!.text, Hand.read("TipsWord/wordsLb"));
        Stage.touchEnd(0, middle.x, middle.y);
        _game.host.run(600);
        Assert.False(Hand.sees("TipsWord") || Hand.sees("BoardSpriteDetail"));
        Assert.Empty(_game.errors);
    }

    /// <summary>Over the side that it can't reach: who steps out of a blow's way sees his team.</summary>
    [Theory]
    [InlineData(604, true)]
    [InlineData(304, false)]
    public void AFingerOnAPlannedSkillExplainsIt(int skill, bool isOverTheMonsters)
    {
        openMenu();
        BattleUnit monster = unitsOf(EnumUnitFaction.monster)[0];
        monster.dyUnitData.AIOperate = new UnitOperateData { operateType = EnumUnitOperate.spellSkill, skillCfgId = skill };
        cardOf(monster).updateIntention();
        UIObject plan = cardOf(monster).model.itemUnitUI.intentionBtn;
        Host.Vector2 middle = plan.localToRoot(new Host.Vector2(plan.width / 2, plan.height / 2));
        Stage.touchBegin(0, middle.x, middle.y);
        _game.host.run(600);
        UIObject card = Hand.find<SpriteSkillDetail>("BoardSpriteSkillDetail/skillDetail");
        float top = card.localToRoot(default).y;
        Assert.True(isOverTheMonsters ? top + card.height < Stage.height / 2 : top > Stage.height / 2, $"the card begins at {top}");
        Stage.touchEnd(0, middle.x, middle.y);
        _game.host.run(600);
        Assert.False(Hand.sees("BoardSpriteSkillDetail") || Hand.sees("BoardSpriteDetail"));

        // A mere tap leaves nothing behind.
        Hand.tap(plan);
        _game.host.run(600);
        Assert.False(Hand.sees("BoardSpriteSkillDetail"));
        Assert.Empty(_game.errors);
    }
}
