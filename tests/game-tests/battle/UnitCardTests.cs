using Battle;
using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>What a unit's card shows of a fight.</summary>
public sealed class UnitCardTests : GameTest
{
    [Fact]
    public void BlowsThatLandInOneLongFrameLeaveTheRightVitality()
    {
        OrdinaryRun.begin(EnumAdventureRoomType.battle);
        OrdinaryRun.show();
        _game.play("operationGroup/rest");
        BattleUnit target = BattleDriverHandle.getStillAliveUnitsWithFaction(EnumUnitFaction.monster).First();
        SpriteGroupLogic field = Hand.find<SpriteGroup>("UIBattleCenter/spriteGroup").logic;
        var blows = new SpellSkillCmdResultData
        {
            skillCfgID = GBattleSkillConfig.getGDic().First(static skill => GBattleSkillPhaseConfig.getG(skill.skillphase)!.damageNode.Length > 2).key,
            skillEffectType = EnumSkillEffectType.hit,
        };
        blows.targetDatas.add(new BattleSkillTargetResultData { unitSerialID = target.serialID, resultData = new DPHResultData { isHitSucess = true, damageValue = 10 } });
        target.dyUnitData.vit -= 10;
        field.execSpellSkillCmd(blows, 0);
        _game.host.frame(2000);
        _game.host.run(500);
        Assert.Equal(BattleUnitHandle.toWholeLife(target.dyUnitData.vit).ToString("0"), field.getItemUnitBySpriteID(target.serialID)!.model.itemUnitUI.hpLb.text);
    }
}
