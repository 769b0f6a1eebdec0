using Battle;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>The round, and the banners that open and close a fight and each round.</summary>
public partial class ItemBattleGroupLogic
{
    private const string _sneakBgUrl = "ui://Common/banner-ambush", _surpriseBgUrl = "ui://Common/banner-ambushed",
        _contactBgUrl = "ui://Common/banner-encounter", _battleBeginUrl = _contactBgUrl, _battleEndUrl = "ui://Common/banner-end";

    private const uint _startColor = 0xF1EFC4FF, _dangerStroke = 0x520B0BFF, _luckyStroke = 0x0A3804FF, _plainStroke = 0x000000CC, _endColor = 0x98DAE9FF, _endStroke = 0x0D0B4AFF;

    private int _shownRound = -1;
    private string _shownStage = "", _roundNote = "";

    public void setBattleMode() => model.modeController.selectedIndex = BattleDriverHandle.getCurMode();

    /// <summary>Follows the battle's speed; called when the screen opens and whenever the player changes it.</summary>
    public void refreshShow() => GFGUIUtils.transitionAddBattleSpeedUp(model.battleStartAnim, model.endAnim, model.battleNextAnim);

    public void hideBattleUIInfo() => model.stateController.selectedPage = "hidden";

    /// <summary>The round is shown while the room isn't won.</summary>
    public void refreshUIInfo()
    {
        if (BattleDriverHandle.getCurMode() == EnumBattleModeType.pvp)
            model.stateController.selectedPage = "fighting";
        else if (AdventureSystemUtils.getCurRoomData() is { } room)
            model.stateController.selectedPage = room.state == EnumAdventureRoomState.pass ? "won" : "fighting";
    }

    /// <summary>Called while everything that has happened has also been shown: an action's outcome isn't told before it plays.</summary>
    public void refreshRoundNote() => _roundNote = getAmbush(BattleDriverHandle.getCurrentRound() + 1);

    /// <summary>Called in each frame of a battle. The round's line is written anew with each round and stage, or always if its layout shows the time.</summary>
    /// <param name="showStr">What the battle is doing; players read it only where they wait for somebody.</param>
    /// <param name="tRoundRunTime">The round's time in milliseconds.</param>
    public void refreshTime(string showStr, int tRoundRunTime)
    {
        int round = BattleDriverHandle.getCurrentRound() + 1;
        string note = BattleDriverHandle.getBattleDriver() is { isWaitingForOpponent: true } ? showStr : _roundNote;
        model.waitController.selectedIndex = note != "" ? 1 : 0;
        model.stageLb.text = note;
        if ((round, showStr) == (_shownRound, _shownStage) && !model.roundInfoLb.text.Contains("{time}", StringComparison.Ordinal))
            return;
        (_shownRound, _shownStage) = (round, showStr);
        model.roundInfoLb.setVar("round", round.ToString()).setVar("time", TimeUtils.getTimeStringByMillis(tRoundRunTime, false, true, true)).setVar("stage", showStr).flushVars();
    }

    /// <summary>An ambush decides who acts first, in the first round only.</summary>
    private static string getAmbush(int round) => round > 1 || BattleDriverHandle.getCurMode() != EnumBattleModeType.normal ? "" : AdventureSystemUtils.getCurRoomData()?.battleType switch
    {
        EnumBattleType.surpriseBattle => "被偷袭，敌人先动",
        EnumBattleType.sneakBattle => "偷袭成功，我方先动",
        _ => "",
    };

    /// <summary>Opens a round.</summary>
    public void playNextRound(int round, Action? over)
    {
        model.nextRoundLb.setVar("round", round.ToString()).flushVars();
        model.battleNextAnim.play(over);
    }

    // ---- banners ----

    /// <summary>Tells what kind of fight begins.</summary>
    public void startAnim(Action? over)
    {
        int type = BattleDriverHandle.getCurMode() == EnumBattleModeType.normal ? AdventureSystemUtils.getCurRoomData()?.battleType ?? 0 : -1;
        (string text, uint stroke, string picture, int lesson) = type switch
        {
            EnumBattleType.contactBattle => ("遭遇战", _dangerStroke, _contactBgUrl, 0),
            EnumBattleType.surpriseBattle => ("被偷袭", _dangerStroke, _surpriseBgUrl, GTeachPointType.BattleAttacked),
            EnumBattleType.sneakBattle => ("偷袭成功", _luckyStroke, _sneakBgUrl, GTeachPointType.BattleAttack),
            -1 => ("对决开始", _dangerStroke, _battleBeginUrl, 0),
            _ => ("", _plainStroke, "", 0),
        };
        if (lesson > 0)
            BattleTeachPointHandle.triggerTeachPoint(lesson);
        show(text, _startColor, stroke, picture);
        model.battleStartAnim.play(over);
    }

    public void endAnim(Action? over)
    {
        show("对决结束", _endColor, _endStroke, _battleEndUrl);
        model.endAnim.play(over);
    }

    private void show(string text, uint color, uint stroke, string picture)
    {
        foreach (TextField label in (ReadOnlySpan<TextField>)[model.battleTypeBgLb, model.battleTypeLb])
        {
            label.text = text;
            (label.color, label.strokeColor) = (color, stroke);
        }
        model.battleTypeLoader.url = picture;
    }
}
