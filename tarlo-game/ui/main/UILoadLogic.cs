using Tarlo.Host;
using Tarlo.Layout;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>The loading screen: two seconds of music, then on to where the player was.</summary>
public partial class UILoadLogic
{
    private const int _duration = 2000;

    /// <summary>How the pictures begin that every board is made of.</summary>
    private static readonly string[] _boardParts = ["panel-", "title-", "button-", "round-", "tab-", "toggle-", "bar-", "cell-", "sprite-frame-", "icon-", "side-plate"];

    private int _shownFor;
    private bool _isOver;

    public override void onShow()
    {
        base.onShow();
        MainC.audio.playMusic(GConstant.mainMusic, true);
        model.copyInfoBtn.setClick(_ =>
            TopTextInfoLogic.show(Machine.current.window.setClipboard(GameC.player.getPlayerDesInfo()) ? "复制成功" : "复制失败"));
        loadBoardParts();
    }

    /// <summary>Pictures are only read when they are drawn, and go when they aren't: a board's texts would stand without their panel.</summary>
    private static void loadBoardParts()
    {
        foreach (PackageItem item in UIPackage.find("Common")!.items)
            if (item.kind == ItemKind.Picture && Array.Exists(_boardParts, part => item.name.StartsWith(part, StringComparison.Ordinal)))
            {
                item.stays = true;
                item.whenLoaded(static _ => { });
            }
    }

    public override void onUpdate(int delay)
    {
        base.onUpdate(delay);
        if (_isOver)
            return;
        if (_shownFor >= _duration)
        {
            // The full bar has been seen.
            _isOver = true;
            onEnterGame();
            return;
        }
        _shownFor += delay;
        setPro(_shownFor * 100 / _duration);
    }

    private void setPro(int percentage) => model.bar.fillAmount = Math.Min(percentage, 100) * 0.01f;

    private static void onEnterGame()
    {
        if (!TopGuideCompLogic.isOpen)
            TopGuideCompLogic.show(null);
        if (GPlayer.data.user.guideOpenSceneFinish)
            recoveryBattleRoom();
        else
            GFGUIUtils.enterScreen(over =>
            {
                dispose(-1);
                UIGuideOpenSceneLogic.show(over);
            });
    }

    /// <summary>Back into a run that was broken off, or into the town.</summary>
    private static void recoveryBattleRoom()
    {
        int mode = BattleSystemUtils.battleMode;
        if (mode is EnumBattleModeType.normal or EnumBattleModeType.guide)
        {
            AdventureRoomData? room = AdventureSystemUtils.getCurRoomData();
            if (mode == EnumBattleModeType.guide || room?.state == EnumAdventureRoomState.notpass)
            {
                DYAdventureData.shareData.setEndData(false, true);
                GFGUIUtils.enterScreen(over =>
                {
                    dispose(-1);
                    UIBattleCenterLogic.show(new UIBattleCenterData { mode = mode }, over);
                });
                return;
            }
            if (room == null)
                BattleSystemUtils.setBattleMode(EnumBattleModeType.none);
            else
                BattleSystemUtils.getBattleSystemDataHandle()?.sceneLogicReissueReward(room);
        }
        GFGUIUtils.enterScreen(UISceneLogic.open);
    }
}
