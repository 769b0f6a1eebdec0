using Battle;

namespace TarloGame;

/// <summary>A close-up of whoever casts, with the skill's name.</summary>
public partial class ItemPortrainGroupLogic
{
    private int _left;

    /// <summary>Follows the battle's speed; called when the screen opens and whenever the player changes it.</summary>
    public void refreshShow() => GFGUIUtils.transitionAddBattleSpeedUp(model.show_1);

    public void insertPortrait(BattleInsertPortraitMsg message)
    {
        model.portrainIcon.url = GSpriteInfoConfig.getG(BattleDriverHandle.getBattleUnitBySerialID(message.unitSerialID)!.dyUnitData.cfgID)!.bodyUrl;
        model.skillNameLb.text = GBattleSkillConfig.getG(message.skillConfigID)!.name;
        model.visible = true;
        model.show_1.play();
        _left = message.duration;
    }

    public override void onUpdate(int delay)
    {
        base.onUpdate(delay);
        if (_left > 0 && (_left -= delay) <= 0)
            model.visible = false;
    }
}
