using Battle;
using Tarlo.Host;

namespace TarloGame;

// Hands each of the battle's messages to whoever shows it.
public partial class UIBattleCenterLogic
{
    private const int _sneakDelay = 200;

    internal ItemUnitsGroupLogic units => model.unitsGroup.logic;

    internal SpriteGroupLogic field => model.unitsGroup.spriteGroup.logic;

    internal void playMessage(BattleOperateMsg message)
    {
        switch (message)
        {
            case BattleUnitOnPlayCtrlMsg control when field.getItemUnitBySpriteID(control.unitSerialID) is { } card:
                model.operationGroup.logic.onShowOperationMenu(BattleDriverHandle.getBattleUnitBySerialID(control.unitSerialID)!.dyUnitData.cfgID, card,
                    control.functionBtnInfos!, control.skillBtnInfos!, choose);
                break;
            case BattleInsertPortraitMsg portrait when field.getItemUnitBySpriteID(portrait.unitSerialID) is { } card:
                model.portrainGroup.logic.insertPortrait(portrait, card);
                break;
            case UnitExecCmdMsg command:
                EventUnitExecCmdDataData.create(command).dispatch();
                break;
            case BattleBeSkillEffectMsg effect:
                EventSpriteSkillEffectDataData.create(effect).dispatch();
                break;
            case UnitRefreshVisualInfoMsg refresh:
                EventUnitRefreshVisualInfoData.create(refresh).dispatch();
                break;
            case UnitBuffStateChangeMsg buffs:
                EventBattleUnitBuffChangeData.create(buffs).dispatch();
                break;
            case UnitAbnormalStateChangeMsg states:
                EventBattleUnitAbnormalChangeData.create(states).dispatch();
                break;
            case BattleUnitOnDeadMsg dead:
                EventSpriteDeadData.create(dead.deadSerialIDs, dead.aliveSerialIDs, dead.needRefreshCoor, dead.duration).dispatch();
                break;
        }
    }

    /// <summary>An effect on the field, with the sound of its phase.</summary>
    private void playSkillFunc(string name, int flipType, Vector2 position, int phaseID)
    {
        if (GBattleSkillPhaseConfig.getG(phaseID) is { } phase)
            MainC.audio.playSound(phase.effectUrl);
        if (model.effectsGroup.logic.poolEffectContainer.playEffect(name) is not { } effect)
            return;
        effect.setSpeedUp(BattleSystemUtils.getBattleSpeed());
        effect.initGraph(model.effectsGroup, flipType, position.x, position.y);
    }

    /// <summary>The sides come in; whoever surprises the other comes a moment later.</summary>
    private void enterSides(int battleType, Action over)
    {
        switch (battleType)
        {
            case EnumBattleType.sneakBattle:
                units.enemysEnter(null);
                after(BattleDriverHandle.getTime(_sneakDelay), () => units.playersSneakEnter(over));
                break;
            case EnumBattleType.surpriseBattle:
                units.playersEnter(null);
                after(BattleDriverHandle.getTime(_sneakDelay), () => units.enemysSneakEnter(over));
                break;
            default:
                units.refreshUnitsPos(over);
                break;
        }
    }

    /// <summary>Runs something later, unless the player has left by then.</summary>
    private void after(int milliseconds, Action action) => TimeDriver.instance.setTimeOut(ifThere(action), Math.Max(1, milliseconds));

    internal Action ifThere(Action action) => () =>
    {
        if (!IsDisposed() && !_isLeaving)
            action();
    };
}
