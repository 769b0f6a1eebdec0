using Battle;
using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>What the battle screen explains: held skills, refused orders, cards, blessings.</summary>
public sealed class BattleMenuTests : GameTest
{
    public BattleMenuTests()
    {
        // Far enough for a defeat to have something to show.
        OrdinaryRun.begin(EnumAdventureRoomType.leader);
        OrdinaryRun.run.adventureBlessingList.add(new AdventureBlessingData { elementType = 1, blessingID = 2 });
        OrdinaryRun.show();
        _game.play("operationGroup/skill1");
        _game.host.run(600);
    }

    [Theory]
    [InlineData(0, false, true)]
    [InlineData(-200, false, false)]
    [InlineData(-200, true, true)]
    public void AHeldSkillIsExplainedAndCastUnlessTheFingerIsElsewhereAtTheEnd(float slide, bool comesBack, bool isCast)
    {
        string skill = new[] { "operationGroup/skill1", "operationGroup/skill2", "operationGroup/skill3" }.First(Hand.reaches);
        Host.Vector2 middle = Hand.find(skill).localToRoot(new Host.Vector2(60, 46));
        Stage.touchBegin(0, middle.x, middle.y);
        _game.host.run(600);
        Assert.True(Hand.sees("BoardSpriteSkillDetail"));
        Stage.touchMove(0, middle.x + slide, middle.y);
        _game.host.run(200);
        Assert.Equal(slide == 0, Hand.sees("BoardSpriteSkillDetail"));
        if (comesBack)
        {
            Stage.touchMove(0, middle.x, middle.y);
            _game.host.run(600);
            Assert.True(Hand.sees("BoardSpriteSkillDetail"));
            slide = 0;
        }
        Stage.touchEnd(0, middle.x + slide, middle.y);
        _game.host.run(300);
        Assert.False(Hand.sees("BoardSpriteSkillDetail"));
        Assert.Equal(!isCast, Hand.sees(skill));
        if (!isCast)
        {
            Hand.tap("operationGroup/rest");
            _game.host.run(600);
            Assert.False(Hand.sees(skill));
        }
        Assert.Empty(_game.errors);
    }

    [Fact]
    public void AnEnemysSkillIsReadToItsLastTalent()
    {
        GBattleSkillConfig skill = GBattleSkillConfig.getGDic().First(static skill => skill.talentArr.Length >= 3);
        var talents = new SList<TalentInfoData>();
        foreach (int talent in skill.talentArr.Take(3))
            talents.add(new TalentInfoData { cfgId = talent, level = 1 });
        BoardSpriteSkillDetailLogic.show(new BoardSpriteSkillDetailData { viewOwn = false, skillId = skill.key, originActionType = EnumOriginActionType.IntentionBtn, specialTalentList = talents }, null);
        _game.play("BoardSpriteSkillDetail/talentList");
        ListView list = Hand.find<ListView>("BoardSpriteSkillDetail/talentList");
        Assert.Equal(3, list.numItems);
        Assert.InRange(list.localToRoot(new Host.Vector2(0, list.height)).y, 0, Stage.height);
    }

    /// <summary>A duel can end while a skill is being read.</summary>
    [Fact]
    public void ASkillsCardGoesWithItsBattle()
    {
        Host.Vector2 middle = Hand.find("operationGroup/skill1").localToRoot(new Host.Vector2(60, 46));
        Stage.touchBegin(0, middle.x, middle.y);
        _game.host.run(600);
        Assert.True(Hand.sees("BoardSpriteSkillDetail"));
        UIBattleCenterLogic.dispose(-1);
        _game.host.run(1000);
        Assert.False(Hand.sees("BoardSpriteSkillDetail"));
        Stage.endTouches();
        Assert.Empty(_game.errors);
    }

    [Fact]
    public void EachTapHasOneSoundWhichTellsWhatItDid()
    {
        BoardBattleBagLogic.show(null);
        _game.play("BoardBattleBag");
        _game.host.run(600);
        Assert.Equal("common_ui_back", soundOf(static () =>
        {
            Stage.touchBegin(0, 5, 900);
            Stage.touchEnd(0, 5, 900);
        }));
        Assert.False(Hand.sees("BoardBattleBag"));
        Assert.Equal("common_ui_tap", soundOf(static () => Hand.tap("commonGroup/speedBtn")));
        // All stand in the first row.
        Assert.Equal("common_ui_refuse", soundOf(static () => Hand.tap("operationGroup/up")));
    }

    private string soundOf(Action tap)
    {
        _game.sounds.take();
        tap();
        _game.host.run(300);
        return Assert.Single(_game.sounds.take());
    }

    /// <summary>The window loses the finger: nothing is cast, and the other buttons still work.</summary>
    [Fact]
    public void ALostFingerBlocksNothing()
    {
        Host.Vector2 middle = Hand.find("operationGroup/skill1").localToRoot(new Host.Vector2(60, 46));
        Stage.touchBegin(0, middle.x, middle.y);
        Stage.endTouches();
        _game.host.run(600);
        Assert.True(Hand.sees("operationGroup/skill1"));
        Hand.tap("operationGroup/rest");
        _game.host.run(600);
        Assert.False(Hand.sees("operationGroup/skill1"));
    }

    [Fact]
    public void AWonRunThatWasClosedBeforeItsEndShowsTheEndAgain()
    {
        foreach (AdventureRoomData room in GPlayer.data.adventure.curAreaBattleData.adventureRoomList)
            (room.state, room.isWin) = (EnumAdventureRoomState.pass, true);
        UIBattleCenterLogic.dispose(-1);
        UIBattleCenterLogic.show(new UIBattleCenterData(), null);
        _game.play("BoardAdventureFinish/getBtn", "BoardBattleVictory/getBtn", "commonGroup/goBtn");
        Assert.Contains("music_win", _game.sounds.take());
        Assert.Empty(_game.errors);
    }

    [Fact]
    public void ALostRunIsSettledBeforeItsBoardIsClosed()
    {
        endWithNextOrder(EnumUnitFaction.player);
        Assert.True(_game.host.runUntil(() => Hand.sees("BoardAdventureExit/getBtn")));
        // Closed now, the next start leads into the town.
        Assert.Equal(EnumBattleModeType.none, BattleSystemUtils.battleMode);
        _game.host.run(400);
        // Meant for a skill: the board isn't read yet.
        Stage.touchBegin(0, 5, 900);
        Stage.touchEnd(0, 5, 900);
        _game.host.run(200);
        Assert.Contains("music_lose", _game.sounds.take());
        Hand.tap("BoardAdventureExit/getBtn");
        Assert.True(_game.host.runUntil(() => Hand.sees("UINavigation")));
        Assert.Empty(_game.errors);
    }

    [Fact]
    public void ADefeatNamesTheSkillThatDidMostOfIt()
    {
        foreach (BattleUnit unit in BattleDriverHandle.getBattleDriver()!.units)
            if (!unit.isMonster)
                (unit.dyUnitData.hp, unit.dyUnitData.vit) = (1, 0);
        _game.play("BoardAdventureExit/getBtn", "operationGroup/rest");
        Assert.Contains(Hand.readAll(), static text => text.Contains("伤你最重"));
        Assert.Empty(_game.errors);
    }

    /// <summary>One side falls with the order that is given next.</summary>
    private static void endWithNextOrder(int beaten)
    {
        foreach (BattleUnit unit in BattleDriverHandle.getBattleDriver()!.units)
            if (unit.dyUnitData.faction == beaten)
                (unit.dyUnitData.hp, unit.dyUnitData.vit) = (0, 0);
        Hand.tap("operationGroup/rest");
    }

    [Fact]
    public void AWonRoomIsPaidAsSoonAsItCountsAsPassed()
    {
        endWithNextOrder(EnumUnitFaction.monster);
        Assert.True(_game.host.runUntil(() => AdventureSystemUtils.getLastPassRoomData() is { isWin: true }));
        // Closed now, the next start goes on with the next room.
        Assert.True(AdventureSystemUtils.getLastPassRoomData()!.isSendReward);
        Assert.NotEmpty(AdventureSystemUtils.getAdventureBagList());
        _game.play("BoardBattleVictory/getBtn");
        _game.host.run(600);
        Hand.tap("BoardBattleVictory/bagBtn");
        _game.play("BoardBattleBag/bagList");
        Assert.NotEqual(0, Hand.find<ListView>("BoardBattleBag/bagList").numItems);
        Assert.Empty(_game.errors);
    }

    [Fact]
    public void TheQuestionAboutLeavingGoesWithTheBattle()
    {
        endWithNextOrder(EnumUnitFaction.player);
        Hand.tap("commonGroup/backBtn");
        Assert.True(_game.host.runUntil(() => Hand.sees("BoardMessageBox")));
        Assert.True(_game.host.runUntil(() => Hand.sees("BoardAdventureExit/getBtn")));
        _game.host.run(600);
        Assert.False(Hand.sees("BoardMessageBox"));
        Assert.Empty(_game.errors);
    }

    /// <summary>Neither by a question that stood there before, nor by a new one.</summary>
    [Theory]
    [InlineData(EnumUnitFaction.player, "BoardAdventureExit/getBtn")]
    [InlineData(EnumUnitFaction.monster, "BoardBattleVictory/getBtn")]
    public void ADecidedFightIsNotGivenUp(int beaten, string end)
    {
        endWithNextOrder(beaten);
        Hand.tap("commonGroup/backBtn");
        Assert.True(_game.host.runUntil(() => !BattleDriverHandle.getBattleDriver()!.isRunning));
        _game.host.run(100);
        Assert.False(Hand.sees("BoardMessageBox"));
        Hand.tap("commonGroup/backBtn");
        _game.host.run(100);
        Assert.False(Hand.sees("BoardMessageBox"));
        _game.play(end);
        Assert.Empty(_game.errors);
    }

    /// <summary>A tap too many neither refuses nor explains.</summary>
    [Fact]
    public void AfterTheChoiceTheMenuIsSilent()
    {
        Hand.tap("operationGroup/rest");
        _game.host.run(50);
        // All stand in the first row.
        Hand.tap("operationGroup/up");
        Host.Vector2 middle = Hand.find("operationGroup/skill1").localToRoot(new Host.Vector2(60, 46));
        Stage.touchBegin(0, middle.x, middle.y);
        _game.host.run(500);
        Assert.False(Hand.sees("TopTextInfo") || Hand.sees("BoardSpriteSkillDetail"));
        Stage.endTouches();
        _game.play("operationGroup/rest");
        Hand.tap("operationGroup/up");
        _game.host.run(100);
        Assert.True(Hand.sees("TopTextInfo"));
    }

    [Fact]
    public void AMessageOfAnUnknownKindHasItsTimeToo()
    {
        var messages = new SQueue<BattleOperateMsg>();
        messages.offer(new BattleOperateMsg { operateType = EnumUnitStageType.COUNT + 1, duration = 100 });
        BattleDriverHandle.getBattleDriver()!.battleGUI!.onReceiveOperateMsg(messages);
        Hand.tap("operationGroup/rest");
        _game.host.run(600);
        Assert.False(Hand.sees("operationGroup/rest"));
        _game.play("operationGroup/rest");
        Assert.Empty(_game.errors);
    }

    /// <summary>The shipped layout shows only the round.</summary>
    [Fact]
    public void TheRoundsLineKnowsTimeAndStageToo()
    {
        Hand.find("battleGroup/roundInfoLb").text = "{round} {time} {stage}";
        _game.host.run(100);
        Assert.Matches("^1 \\d\\d:\\d\\d:\\d{3} 等待玩家操作$", Hand.read("battleGroup/roundInfoLb"));
    }

    [Fact]
    public void ARoundsLineWithTheStageFollowsIt()
    {
        Hand.find("battleGroup/roundInfoLb").text = "{stage}";
        var seen = new HashSet<string>();
        Hand.tap("operationGroup/rest");
        for (int i = 0; i < 20; i++)
        {
            _game.host.run(100);
            seen.Add(Hand.read("battleGroup/roundInfoLb"));
        }
        Assert.True(seen.Count > 1, string.Join('、', seen));
    }

    /// <summary>An ambush is told beside the round, and goes with it when the room is won at once.</summary>
    [Fact]
    public void AWonRoomSaysNothingOfItsAmbush()
    {
        AdventureSystemUtils.getCurRoomData()!.battleType = EnumBattleType.sneakBattle;
        _game.host.run(100);
        Assert.True(Hand.sees("battleGroup/stageLb"));
        AdventureSystemUtils.getCurRoomData()!.state = EnumAdventureRoomState.pass;
        Hand.find<ItemBattleGroup>("battleGroup").logic.refreshUIInfo();
        _game.host.run(100);
        Assert.False(Hand.sees("battleGroup/stageLb"));
    }

    /// <summary>Only while the skill is read.</summary>
    [Theory]
    [InlineData(true, true, "伤害减半")]
    [InlineData(true, false, "伤害+20%")]
    [InlineData(false, true, "伤害减半")]
    [InlineData(false, false, null)]
    public void AHeldSkillSaysWhatTheElementsDo(bool isCasters, bool isTargets, string? words)
    {
        BattleUnit caster = BattleDriverHandle.getTurnQueueManager().getCurrUnit()!;
        GBattleSkillConfig skill = GBattleSkillConfig.getG(caster.getSkillIDList()[0])!;
        int other = skill.skillelement % 5 + 1;
        caster.dyUnitData.element = isCasters ? skill.skillelement : other;
        foreach (BattleUnit monster in BattleDriverHandle.getStillAliveUnitsWithFaction(EnumUnitFaction.monster))
            monster.dyUnitData.element = isTargets ? skill.skillelement : other;
        Host.Vector2 middle = Hand.find("operationGroup/skill1").localToRoot(new Host.Vector2(60, 46));
        Stage.touchBegin(0, middle.x, middle.y);
        _game.host.run(600);
        ItemUnitUI[] told = [.. Hand.find<Component>("unitsGroup/spriteGroup").children.OfType<ItemUnit>().Select(card => card.itemUnitUI).Where(ui => ui.hitMark.visible)];
        Assert.NotEmpty(told);
        Assert.All(told, ui => Assert.Equal(words, ui.elementMark.visible ? ui.elementLb.text : null));
        Stage.touchMove(0, middle.x - 300, middle.y);
        _game.host.run(200);
        Assert.DoesNotContain(told, ui => ui.hitMark.visible || ui.elementMark.visible);
        Stage.touchEnd(0, middle.x - 300, middle.y);
    }

    [Theory]
    [InlineData(EnumStateType.weak, 1, "治疗无效")]
    [InlineData(EnumStateType.silence, 1, "治疗+20%")]
    [InlineData(EnumStateType.silence, 0, "活力已满")]
    public void AHeldHealingTellsWhoGainsNothing(int state, float missing, string words)
    {
        BattleUnit caster = BattleDriverHandle.getTurnQueueManager().getCurrUnit()!;
        GBattleSkillConfig healing = GBattleSkillConfig.getGDic().First(static row => row.type == EnumSkillEffectType.cure);
        caster.dyUnitData.element = healing.skillelement;
        caster.dyUnitData.vit = caster.dyUnitData.hp - missing;
        caster.casterGenerateStateObj(state, caster);
        ItemUnitUI card = Hand.find<Component>("unitsGroup/spriteGroup").children.OfType<ItemUnit>().First().itemUnitUI;
        card.logic.showForecast(healing, caster, caster);
        Assert.Equal(words, card.elementLb.text);
    }

    [Fact]
    public void ARefusedOrderTellsWhy()
    {
        UIObject refused = new[] { "up", "down", "skill1", "skill2", "skill3" }.Select(name => Hand.find("operationGroup/" + name)).First(button => button.greyed);
        Hand.tap(refused);
        _game.host.run(200);
        Assert.NotEqual("", Hand.read("TopTextInfo/info"));
        Assert.True(Hand.sees("operationGroup/skill1"));
        _game.host.run(200);
        Host.Rect notice = areaOf(Hand.find("TopTextInfo/bg"));
        Assert.All(Hand.find<Component>("unitsGroup/spriteGroup").children.OfType<ItemUnit>(), card => Assert.False(areaOf(card) is var place && place.y < notice.yMax && place.yMax > notice.y));

        static Host.Rect areaOf(UIObject thing) => TopGuideCompLogic.convertTopCompPosByGObject(thing, Stage.root);
    }

    [Fact]
    public void TheFirstToFallSaysThatItWillBeBack()
    {
        var fallen = new SList<long>();
        fallen.add(BattleDriverHandle.getBattleDriver()!.units.First(unit => unit.dyUnitData.faction == EnumUnitFaction.player).serialID);
        EventSpriteDeadData.create(fallen, new SList<long>(), false, 0).dispatch();
        _game.host.run(200);
        Assert.EndsWith("先回家休息了，下次冒险就会回来", Hand.read("TopTextInfo/info"));
    }

    [Fact]
    public void NumbersOfOneMomentCanBeRead()
    {
        MathUtils.setSeed(5);
        for (int i = 0; i < 3; i++)
        {
            var number = EventShowDamageFloatingTextData.create();
            (number.damageValue, number.isHitSucess, number.pos) = ("-100", true, new Host.Vector2(375, 700));
            number.dispatch();
        }
        ItemFloatingText[] numbers = [.. Hand.find<Component>("damagesGroup").children.OfType<ItemFloatingText>()];
        for (int i = 0; i < 3; i++)
            Assert.All(numbers.Skip(i + 1), other => Assert.True(Math.Abs(other.x - numbers[i].x) > 60 || Math.Abs(other.y - numbers[i].y) > 26));
    }

    [Theory]
    [InlineData(true, "hit_fire")]
    [InlineData(false)]
    public void OnlyABlowThatHitsIsHeard(bool isHit, params string[] heard)
    {
        _game.sounds.take();
        var number = EventShowDamageFloatingTextData.create();
        (number.damageValue, number.isHitSucess, number.skillElementType) = ("-100", isHit, GElementType.Flame);
        number.dispatch();
        _game.host.run(100);
        Assert.Equal(heard, _game.sounds.take());
    }

    /// <summary>Frames and pictures reach over a card's edge, and the neighbour's touches pass them.</summary>
    [Fact]
    public void ACardTakesNoneOfItsNeighboursTouches()
    {
        ItemUnit[] cards = [.. Hand.find<Component>("unitsGroup/spriteGroup").children.OfType<ItemUnit>().Where(card => card.visible)];
        Assert.NotEmpty(cards);
        foreach (ItemUnit card in cards)
            foreach (float x in new[] { 0.03f, 0.5f, 0.97f })
            {
                Host.Vector2 point = card.localToRoot(new Host.Vector2(card.width * x, card.height * 0.6f));
                UIObject? hit = Stage.objectAt(point.x, point.y);
                while (hit != null && hit is not ItemUnit)
                    hit = hit.parent;
                // The menu covers some.
                Assert.True(hit == null || hit == card);
            }
    }

    [Theory]
    [InlineData("unitsGroup/ItemUnit", "BoardSpriteDetail")]
    [InlineData("commonGroup/blessingBtn", "BoardAdventureBlessing")]
    public void ATapOpensItsBoard(string thing, string board)
    {
        Hand.tap(thing);
        _game.host.run(600);
        Assert.True(Hand.sees(board));
        Assert.Empty(_game.errors);
    }
}
