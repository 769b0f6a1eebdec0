using Battle;
using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>Nobody can lose the tutorial's run, nor leave it.</summary>
public sealed class TutorialBattleTests : GameTest
{
    public TutorialBattleTests()
    {
        UIBattleCenterLogic.show(new UIBattleCenterData { mode = EnumBattleModeType.guide }, null);
        _game.play("operationGroup/skill1", "commonGroup/goBtn");
        _game.host.run(600);
    }

    [Fact]
    public void LeavingIsRefused()
    {
        Hand.tap("commonGroup/backBtn");
        _game.host.run(200);
        Assert.Equal("教学进行中暂不可用", Hand.read("TopTextInfo/info"));
        Assert.False(Hand.sees("BoardMessageBox"));
        Assert.Equal(EnumBattleModeType.guide, BattleSystemUtils.battleMode);
    }

    /// <summary>A lesson about it may come as soon as it stands.</summary>
    [Fact]
    public void TheMenuTakesNoTapOnItsWayIn()
    {
        UIObject skill = Hand.find("operationGroup/skill1");
        Hand.tap(skill);
        Assert.True(_game.host.runUntil(() => !Hand.sees("operationGroup")));
        Assert.True(_game.host.runUntil(() => Hand.sees("operationGroup") && skill.localToRoot(new(skill.width, 0)).x < Stage.width));
        Hand.tap(skill);
        _game.host.run(600);
        Assert.True(Hand.sees("operationGroup"));
        Hand.tap(skill);
        Assert.True(_game.host.runUntil(() => !Hand.sees("operationGroup")));
    }

    [Fact]
    public void ADefeatBeginsTheRunAnew()
    {
        foreach (BattleUnit unit in BattleDriverHandle.getBattleDriver()!.units)
            if (unit.dyUnitData.faction == EnumUnitFaction.player)
                (unit.dyUnitData.hp, unit.dyUnitData.vit) = (0, 0);
        Hand.tap("operationGroup/skill1");
        _game.play("BoardAdventureExit/getBtn");
        // Closed now, the next start begins the run anew as well.
        Assert.Equal((EnumBattleModeType.guide, 1), (BattleSystemUtils.battleMode, AdventureSystemUtils.getCurRoomData()!.ID));
        _game.play("operationGroup/skill1", "BoardAdventureExit/getBtn", "commonGroup/goBtn");
        Assert.All(BattleDriverHandle.getBattleDriver()!.units, unit => Assert.True(unit.isAction));
        // Those who won are gone.
        Assert.Equal(BattleDriverHandle.getBattleDriver()!.units.size(), Hand.find<SpriteGroup>("UIBattleCenter/spriteGroup").children.OfType<ItemUnit>().Count());
        Assert.Empty(_game.errors);
    }
}
