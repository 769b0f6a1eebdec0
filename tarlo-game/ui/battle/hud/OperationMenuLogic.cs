using Battle;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>A small menu beside a unit, without cards, cooldowns and refusals: what can't be done is off.</summary>
public partial class OperationMenuLogic
{
    private const int _hideDelay = 200, _finishDelay = 500, _lastRow = 3;

    private int _row, _hideTimeSerialID, _tipTimeSerialID;
    private Action<UnitOperateData>? _operateFinish;

    /// <param name="operatableArray">Whether up, rest and down may be chosen, by <see cref="EnumOperateFunctionialBtn"/>.</param>
    public void setInfo(long spriteId, int row, Action<UnitOperateData> operateFinish, bool[] operatableArray, SList<int> spellableSkillList)
    {
        (_row, _operateFinish) = (row, operateFinish);
        AdventureSpriteData? sprite = AdventureSystemUtils.getAdventureSpriteDataByBattleMode(BattleDriverHandle.getCurMode()).team?.get(spriteId);
        int[] skills = sprite == null ? [] : GSpriteInfoConfig.getG(sprite.spriteCfgId)!.skillArr;
        Button[] buttons = [model.skillBtn1, model.skillBtn2, model.skillBtn3];
        for (int i = 0; i < buttons.Length; i++)
        {
            int skill = i < skills.Length ? skills[i] : 0;
            buttons[i].enabled = spellableSkillList.contains(skill);
            buttons[i].setClick(_ => choose(new UnitOperateData { operateType = EnumUnitOperate.spellSkill, skillCfgId = skill }));
        }
        bind(model.upBtn, EnumOperateFunctionialBtn.up, row > 1, () => new UnitOperateData { operateType = EnumUnitOperate.move, moveToRowNum = --_row });
        bind(model.restBtn, EnumOperateFunctionialBtn.rest, true, static () => new UnitOperateData { operateType = EnumUnitOperate.rest });
        bind(model.downBtn, EnumOperateFunctionialBtn.down, row < _lastRow, () => new UnitOperateData { operateType = EnumUnitOperate.move, moveToRowNum = ++_row });

        void bind(Button button, int key, bool hasRoom, Func<UnitOperateData> operation)
        {
            button.enabled = operatableArray[key - 1];
            button.setClick(_ =>
            {
                if (hasRoom)
                    choose(operation());
            });
        }
    }

    private void choose(UnitOperateData operation)
    {
        cancelTimers();
        _hideTimeSerialID = TimeDriver.instance.setTimeOut(() => model.visible = false, BattleDriverHandle.getTime(_hideDelay));
        _tipTimeSerialID = TimeDriver.instance.setTimeOut(() => _operateFinish?.Invoke(operation), BattleDriverHandle.getTime(_finishDelay));
    }

    private void cancelTimers()
    {
        foreach (int timer in (ReadOnlySpan<int>)[_hideTimeSerialID, _tipTimeSerialID])
            if (timer > 0)
                TimeDriver.instance.clearTimeOut(timer);
        _hideTimeSerialID = _tipTimeSerialID = 0;
    }

    public override void onDispose()
    {
        base.onDispose();
        cancelTimers();
        _operateFinish = null;
    }
}
