namespace TarloGame;

// What the flows want from the screen's groups.
public partial class UIBattleCenterLogic
{
    // ---- ground and statue ----

    public void refreshNormalBackground() => model.backGroundGroup.logic.refreshInfo(GPlayer.data.adventure.curAreaBattleData.placeID);
    public void refreshTowerBackground() => model.backGroundGroup.logic.refreshTowerBackground();
    public void refreshPvpBackground() => model.backGroundGroup.logic.refreshPvpBackground();

    public void showBlessingStatue(Action over)
    {
        // The cards of the choice will lie where the team stands.
        model.unitsGroup.visible = false;
        ItemBlessingGroupLogic.prepare();
        whenSeen(() => model.backGroundGroup.logic.showBlessingStatue(ifThere(over)));
    }

    public void hideBlessingStatue() => model.backGroundGroup.logic.hideBlessingStatue();

    // ---- banners ----

    public void onWinBattle() => hideBattleUIInfo();
    public void refreshBattleUIInfo() => model.battleGroup.logic.refreshUIInfo();
    internal void refreshRoundNote() => model.battleGroup.logic.refreshRoundNote();
    public void refreshTiem(string text, int roundRunTime) => model.battleGroup.logic.refreshTime(text, roundRunTime);
    public void playStartAnim(Action over) => model.battleGroup.logic.startAnim(over);
    public void playEndAnim(Action over) => model.battleGroup.logic.endAnim(over);
    public void hideBattleUIInfo() => model.battleGroup.logic.hideBattleUIInfo();

    // ---- cards ----

    public void unitsEnter(Action over) => whenSeen(() => enter(model.unitsGroup.logic.refreshUnitsPos, over));
    public void enemysEnter(Action? over) => enter(model.unitsGroup.logic.enemysEnter, over);
    public void playersEnter(Action? over) => enter(model.unitsGroup.logic.playersEnter, over);

    private void enter(Action<Action?> cards, Action? over)
    {
        MainC.audio.playSound(BattleSounds.ENTER);
        cards(over == null ? null : ifThere(over));
    }

    public void enemysSneakEnter(Action over) => model.unitsGroup.logic.enemysSneakEnter(ifThere(over));
    public void playersSneakEnter(Action over) => model.unitsGroup.logic.playersSneakEnter(ifThere(over));
    public void initPlayerInfo() => model.unitsGroup.logic.initPlayerUnit();
    public void initEnemyInfo(bool isInitRoom) => model.unitsGroup.logic.initEnemyUnit(isInitRoom);
    public void refreshPlayerInfo() => model.unitsGroup.logic.resetPlayerInfo();
    public void resetUnitsInfo() => model.unitsGroup.logic.resetUnitsInfo();
    public void refreshTowerSelectUnit() => model.unitsGroup.logic.refreshTowerSelectUnit();
    public void playFadeOutReverse() => model.unitsGroup.logic.killAdventureRoomFadeOut();

    [BindSysEvent]
    private void towerClearAllSelectedEvent(EventTowerClearAllSelectedUnitsData evt) => refreshTowerSelectUnit();

    // ---- effects ----

    public void addPlaySKillFunc() => field.addPlaySKillFunc(playSkillFunc);
    public void removePlaySkillFunc() => field.removePlaySkillFunc(playSkillFunc);
    public void loadEffectRes_NormalMode(Action over) => model.effectsGroup.logic.loadEffectRes_NormalMode(over);
    public void loadEffectResTowerMode(Action over) => model.effectsGroup.logic.loadEffectResTowerMode(over);
    public void loadEffectResPvpMode(Action over) => model.effectsGroup.logic.loadEffectResPvpMode(over);

    // ---- blessings ----

    public void refreshBlessingUIInfo()
    {
        model.unitsGroup.visible = DYAdventureData.shareData.dropOut;
        model.blessingGroup.logic.refreshUIInfo();
    }

    public void refreshLastRoomBlessingUIInfo() => model.blessingGroup.logic.refreshLastRoomUIInfo();
    public void hideBlessingUIInfo() => model.blessingGroup.logic.hideBlessingUIInfo();

    // ---- what stands round the field ----

    public void refreshCommonUIInBattleMode(int mode) => model.commonGroup.logic.refreshBattleModeCommonUI(false, mode);
    public void refreshCommonUIAboutLastRoom(int mode) => model.commonGroup.logic.refreshBattleModeCommonUI(true, mode);
    public void showIdleUI() => model.commonGroup.logic.showIdleUI();
    public void hideIdleUI() => model.commonGroup.logic.hideIdleUI();
    public void showLastRoomIdleUI(int mode) => model.commonGroup.logic.showLastRoomIdleUI(mode);

    public void showCommonInfo(int mode)
    {
        if (mode is EnumBattleModeType.normal or EnumBattleModeType.guide)
            model.commonGroup.logic.showNormalCommonInfo();
        else if (mode == EnumBattleModeType.tower)
            model.commonGroup.logic.showTowerCommonInfo();
        else if (mode == EnumBattleModeType.pvp)
            model.commonGroup.logic.showPvpCommonInfo();
    }
}
