namespace TarloGame;

/// <summary>The round's number and the banners.</summary>
public partial class ItemBattleGroupLogic
{
    /// <summary>Follows the battle's speed; called when the screen opens and whenever the player changes it.</summary>
    public void refreshShow() => GFGUIUtils.transitionAddBattleSpeedUp(model.battleStartAnim, model.battleNextAnim);

    public void hideBattleUIInfo() => model.roundBg.visible = model.roundInfoLb.visible = false;

    public void showRound(int round)
    {
        model.roundBg.visible = model.roundInfoLb.visible = true;
        model.roundInfoLb.text = "第 " + round + " 回合";
        model.battleNextAnim.play();
    }

    /// <summary>Tells how the battle begins.</summary>
    /// <param name="battleType">One of <see cref="EnumBattleType"/>.</param>
    public void startAnim(int battleType, Action over)
    {
        (string picture, model.battleTypeLb.text) = battleType switch
        {
            EnumBattleType.sneakBattle => ("banner-ambush", "偷袭敌人"),
            EnumBattleType.surpriseBattle => ("banner-ambushed", "遭到偷袭"),
            _ => ("banner-encounter", "战斗开始"),
        };
        model.battleTypeLoader.url = "ui://Common/" + picture;
        model.battleStartAnim.play(over);
    }
}
