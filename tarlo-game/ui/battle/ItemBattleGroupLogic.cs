namespace TarloGame;

/// <summary>The round's number and the banners.</summary>
public partial class ItemBattleGroupLogic
{
    public void hideRound() => model.roundBg.visible = model.roundInfoLb.visible = false;

    public void showRound(int round)
    {
        model.roundBg.visible = model.roundInfoLb.visible = true;
        model.roundInfoLb.text = "第 " + round + " 回合";
        model.battleNextAnim.play();
    }

    /// <summary>Tells how the battle begins.</summary>
    /// <param name="battleType">One of <see cref="EnumBattleType"/>.</param>
    public void showBanner(int battleType, Action over)
    {
        model.bannerLoader.url = "ui://Common/" + battleType switch
        {
            EnumBattleType.sneakBattle => "banner-ambush",
            EnumBattleType.surpriseBattle => "banner-ambushed",
            _ => "banner-encounter",
        };
        model.battleStartAnim.play(over);
    }
}
