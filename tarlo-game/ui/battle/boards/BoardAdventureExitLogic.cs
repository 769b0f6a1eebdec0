namespace TarloGame;

public partial class BoardAdventureExitData
{
    /// <summary>The team was beaten; otherwise the player went by choice.</summary>
    public bool isDefeat;

    /// <summary>In the tutorial, whose run begins anew: what follows the board.</summary>
    public Action? over;
}

/// <summary>A run that ended early, by a defeat or by the player: what stays.</summary>
public partial class BoardAdventureExitLogic
{
    private UnreadResult? _result;

    /// <summary>Ends the run, also if the board can't be shown.</summary>
    public static void endRun(bool isDefeat) => show(new BoardAdventureExitData { isDefeat = isDefeat }, static isShown =>
    {
        if (!isShown)
            EventExitAdventureData.create(false).dispatch();
    });

    public override void onShow()
    {
        base.onShow();
        if (showData.isDefeat || showData.over != null)
            BattleSounds.playEnd(false);
        else
            MainC.audio.stopMusic(false);
        model.expLb.text = "+" + AdventureSystemUtils.getAdventureExp(false);
        model.areaProgressLb.text = "+0";
        if (showData.isDefeat)
            model.tip.text = (DefeatAdvice.getWorstBlow() ?? "没有精灵能行动了") + "。东西归你，走完才有经验。";
        if (!BoardBattleBagLogic.showBag(model.rewardList))
        {
            model.tip.text = "这次空手而归。下次试试：";
            model.adviceLb.text = getAdvice();
        }
        model.getBtn.setClick(_ => dispose());
        _result = new UnreadResult(model);
        if (showData.over != null)
        {
            model.tip.text = "输了也没关系，从头再来，奖励还会有！";
            return;
        }
        // Settled as soon as it is listed: a closed window doesn't undo a defeat.
        EventExitAdventureData.create(false).dispatch();
    }

    /// <summary>What would have helped, in place of a reward.</summary>
    private static string getAdvice()
    {
        bool isFull = GPlayer.data.adventure.curAreaBattleData.adventureSpriteDict.size() >= ConstantUtils.minSpriteNum;
        string worst = DefeatAdvice.getWorstBlow() is { } blow ? blow + "\n" : "";
        return worst + (isFull ? "红色的标记是重击，躲开或先打昏它" : "带满三只精灵") + "\n技能打同系的怪物，伤害会减半\n活力快耗尽时，先治疗\n用金币和精华升级精灵";
    }

    public override bool onBack() => _result is { isSeen: true } && base.onBack();

    public override void onDispose()
    {
        base.onDispose();
        showData.over?.Invoke();
    }
}
