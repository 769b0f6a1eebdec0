using Battle;
using Tarlo.Host;

namespace TarloGame;

// Vitality and life. Both bars are shares of the life that the sprite set out with.
public partial class ItemUnitLogic
{
    private const float _barTime = 300;

    /// <summary>What the played hits have left.</summary>
    private float _curVit, _hp, _maximum;

    private Vector2 _shown, _from;
    private float _barStep = _barTime;

    /// <summary>A hit or a cure, or a part of it. The whole (1) shows the unit as it is.</summary>
    public void updateHp(float damageValue, float present, bool isHurt)
    {
        if (!_metaInfo.inBattleRoom)
        {
            updateVitOutBattleRoom();
            return;
        }
        if (battleUnit == null)
        {
            Ctrl.errorLog("[ItemUnitLogic.updateHp] 更新精灵活力值失败！精灵战斗数据为空");
            return;
        }
        if (battleUnit.getDyUnitData() is not { } unit)
            return;
        _maximum = battleUnit.getAdventureMaxHp();
        float change = damageValue * present;
        if (present == 1)
            (_curVit, _hp) = (MathF.Max(unit.vit, 0), MathF.Max(unit.hp, 0));
        else if (isHurt)
        {
            _hp += MathF.Min(_curVit - change, 0);
            _curVit = MathF.Max(_curVit - change, 0);
        }
        else
            _curVit = MathF.Min(_curVit + change, MathF.Max(unit.hp, 0));
        moveBars();
    }

    /// <summary>Between battles only life counts, and a battle begins with as much vitality.</summary>
    public void updateVitOutBattleRoom()
    {
        if (getRecord() is not { } sprite)
            return;
        (_curVit, _hp, _maximum) = (sprite.hp, 0, sprite.maxHp);
        moveBars();
    }

    /// <summary>The bars as they are, without a way there.</summary>
    private void resetBars()
    {
        if (getBattleUnitData() is { } unit)
            (_curVit, _hp, _maximum) = (unit.vit, unit.hp, battleUnit!.getAdventureMaxHp());
        else
            updateVitOutBattleRoom();
        _barStep = _barTime;
        showBars(new Vector2(_curVit, _hp));
    }

    private void moveBars()
    {
        if (_shown != new Vector2(_curVit, _hp))
            (_from, _barStep) = (_shown, 0);
    }

    private void stepBars(int delay)
    {
        if (_barStep >= _barTime)
            return;
        _barStep = MathF.Min(_barStep + delay * BattleSystemUtils.getBattleSpeed(), _barTime);
        float part = Tarlo.Toolkit.Ease.getEaseFunc(EaseType.OutCubic)(_barStep, 0, 1, _barTime);
        showBars(_from + (new Vector2(_curVit, _hp) - _from) * part);
    }

    private void showBars(Vector2 values)
    {
        _shown = values;
        ItemUnitUI ui = model.itemUnitUI;
        ui.energySlider.fillAmount = values.x / MathF.Max(1, _maximum);
        ui.hpSlider.fillAmount = values.y / MathF.Max(1, _maximum);
        // Whoever has no vitality left is knocked out and loses life.
        bool isVitality = values.x > 0 || !_metaInfo.inBattleRoom;
        ui.counted.selectedPage = !_metaInfo.inBattleRoom ? "between" : isVitality ? "vitality" : "life";
        ui.hpLb.text = BattleUnitHandle.toWholeLife(isVitality ? values.x : values.y).ToString("0");
    }

    // ---- numbers ----

    /// <param name="precent">The part of the result that this moment of the skill shows.</param>
    public void getHurt(DPHResultData resultData, float precent)
    {
        showNumber("-" + MathF.Ceiling(resultData.damageValue * precent).ToString("0"), false, resultData.elementEffectType, resultData.skillElementType, resultData.isCrit, resultData.isHitSucess);
        updateHp(resultData.damageValue, precent, true);
        if (!resultData.isHitSucess)
            return;
        model.hurt.play();
        (resultData.isCrit ? model.itemUnitUI.crit : model.itemUnitUI.hurt).play();
    }

    public void getCure(DPHResultData resultData, float precent)
    {
        updateHp(resultData.damageValue, precent, false);
        playLabelEffectBeCure(MathF.Round(resultData.damageValue * precent), resultData.elementEffectType, resultData.skillElementType, resultData.isCrit, resultData.isHitSucess);
    }

    private void playLabelEffectBeCure(float cureValue, short elementEffectType, int skillElementType, bool isCrit, bool isHitSucess)
    {
        showNumber("+" + SpriteTexts.plain(cureValue), true, elementEffectType, skillElementType, isCrit, isHitSucess);
        model.recover.play();
    }

    /// <summary>The unit rests.</summary>
    public void toRest(int duration, float value)
    {
        updateHp(value, 1, false);
        playLabelEffectBeCure(value, EnumElementEffectType.noIncreaseAndWeanken, getSpriteInfoConfig()?.likeElement ?? 0, false, true);
    }

    private void showNumber(string text, bool isCure, short elementEffectType, int skillElementType, bool isCrit, bool isHitSucess)
    {
        var evt = EventShowDamageFloatingTextData.create();
        (evt.damageValue, evt.isCure, evt.isCrit, evt.isHitSucess) = (text, isCure, isCrit, isHitSucess);
        (evt.elementEffectType, evt.skillElementType) = (elementEffectType, skillElementType);
        evt.pos = model.localToRoot(new Vector2(model.width / 2, model.height / 2));
        evt.dispatch();
    }
}
