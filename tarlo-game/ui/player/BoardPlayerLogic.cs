using Tarlo.Host;

namespace TarloGame;

/// <summary>The player's card, with the ways to what waits.</summary>
public partial class BoardPlayerLogic
{
    private const int _intervalTime = 1000;

    private int curIntervalTime;

    public override void onShow()
    {
        base.onShow();
        model.closeBtn.setClick(_ => dispose(-1));
        model.copyBtn.setClick(_ => TopTextInfoLogic.show(Machine.current.window.setClipboard(GameC.player.getPlayerDesInfo()) ? "复制成功" : "复制失败"));
        bind(model.achieveBtn, GRedPointType.AchievementFinish, AchievementSystemUtils.getAchievementRewadCount, () => Locks.open(GLockType.Achievement, () => BoardAchievementLogic.show(null)));
        bind(model.signBtn, GRedPointType.Sign, SignUtils.getSignTip, () => Locks.open(GLockType.Sign, () => BoardSignLogic.show(null)));
        bind(model.emailBtn, GRedPointType.Email, EmailSystemUtils.getValidEmailCount, () => BoardEmailLogic.show(null));
        model.emailBtn.visible = !GameC.remoteConfig.isAuditing();
        bind(model.communityBtn, GRedPointType.Community, static () => GameC.nativeSdk.momentCount(), onCommunityBtnClick);
        model.communityBtn.visible = false;
        refreshUI();
    }

    private void refreshUI()
    {
        model.loginTypeLoader.visible = false;
        model.uidLb.text = UserSystemUtils.getShortUid();
        if (GPlayer.data.syncData.nativeUser is { openID.Length: > 0 } account)
        {
            model.nameLb.text = account.name ?? "";
            // An account without a picture keeps the game's own.
            if (!string.IsNullOrEmpty(account.avator))
                model.iconLoader.picture.iconLoader.url = account.avator;
        }
        else
            model.nameLb.text = "冒险者";
        refreshExpUI();
    }

    private static void bind(EntryBtn button, int tag, Func<int> count, Action open)
    {
        ItemRedPointLogic badge = button.redPointTip.logic;
        badge.initConfigData(tag);
        badge.addRefreshConditionFunc(count);
        badge.refreshRed();
        button.setClick(_ => open());
    }

    private void onCommunityBtnClick()
    {
        GameC.nativeSdk.openMoment();
        model.communityBtn.redPointTip.logic.refreshRed();
    }

    public override void onUpdate(int delay)
    {
        base.onUpdate(delay);
        if ((curIntervalTime += delay) < _intervalTime)
            return;
        curIntervalTime = 0;
        model.communityBtn.redPointTip.logic.refreshRed();
    }

    private void refreshExpUI()
    {
        AdventureLevelData level = UserSystemUtils.getAdventureLevelData();
        int most = level.maxAdvExp, now = level.level == UserSystemUtils.getMaxAdventureLevel() ? most : level.curAdvExp;
        model.levelLb.text = level.level.ToString();
        model.expLb.text = now + "/" + most;
        (model.expPro.max, model.expPro.value) = (most, now);
    }

    [BindSysEvent]
    private void onAddAdvExp(EventAddAdvExpData evt) => refreshExpUI();

    [BindSysEvent]
    private void onGetAchievementReward(EventGetAchievementRewardData evt) => model.achieveBtn.redPointTip.logic.refreshRed();

    [BindSysEvent]
    private void onFinishAchievement(EventFinishAchievementData evt) => model.achieveBtn.redPointTip.logic.refreshRed();

    [BindSysEvent]
    private void onAdventureLevelChange(EventAdventureLevelChangeData evt) => model.achieveBtn.redPointTip.logic.refreshRed();

    [BindSysEvent]
    private void onGetAchievementPageReward(EventGetAchievementPageRewardData evt) => model.achieveBtn.redPointTip.logic.refreshRed();

    [BindSysEvent]
    private void onSign(EventSignData evt) => model.signBtn.redPointTip.logic.refreshRed();

    [BindSysEvent]
    private void onNewDay(EventNewdayData evt) => model.signBtn.redPointTip.logic.refreshRed();

    [BindSysEvent]
    private void onNewMail(EventRequestEmailData evt) => model.emailBtn.redPointTip.logic.refreshRed();

    [BindSysEvent]
    private void onGetEmailReward(EventGetEmailRewardData evt) => model.emailBtn.redPointTip.logic.refreshRed();

    [BindSysEvent]
    private void onReadEmail(EventReadEmailData evt) => model.emailBtn.redPointTip.logic.refreshRed();
}
