namespace TarloGame;

/// <summary>A floor of the tower was too hard.</summary>
public partial class BoardTowerBattleFailLogic
{
    private UnreadResult? _result;

    public override void onShow()
    {
        base.onShow();
        BattleSounds.playEnd(false);
        model.tipLb.text = "第" + GPlayer.data.adventure.towerLayer + "层未通过，提升途径推荐";
        // Against guards of a much higher level no other way of fighting helps.
        GTowerConfig row = GTowerConfig.getG(GPlayer.data.adventure.towerLayer)!;
        model.adviceLb.setVar("blow", DefeatAdvice.getWorstBlow() ?? "没有精灵能行动了").setVar("growth", BoardSpaceTowerPlaceDetailLogic.isFarAhead(row, out int best)
            ? $"守卫{row.spriteLevel}级，你的最高{best}级：升到{row.spriteLevel}级再来"
            : "升级精灵，提升天赋，镶嵌并强化灵石").flushVars();
        _result = new UnreadResult(model, () => dispose());
    }

    public override bool onBack() => _result is { isSeen: true } && base.onBack();

    public override void onDispose()
    {
        base.onDispose();
        EventExitTowerBattleData.create().dispatch();
    }
}
