using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>A page of achievements; the next one opens with the last of this.</summary>
public partial class BoardAchievementLogic
{
    private int pageID;

    private static int pageCount => GAchievementTabConfig.getGDic().size();

    public override void onShow()
    {
        base.onShow();
        model.closeBtn.setClick(_ => dispose(-1));
        model.leftBtn.setClick(_ =>
        {
            if (pageID > 1)
                setPage(pageID - 1);
            else
                TopTextInfoLogic.refuse("已经在第一页了");
        });
        model.rightBtn.setClick(_ =>
        {
            if (AchievementSystemUtils.getCurPage() == pageID)
                TopTextInfoLogic.refuse(pageID == pageCount ? "已经在最后一页了" : "请先完成本页成就");
            else
                setPage(pageID + 1);
        });
        int current = AchievementSystemUtils.getCurPage();
        setPage(Enumerable.Range(1, current).FirstOrDefault(static page => AchievementSystemUtils.getAchievementPageState(page) == EnumAchievementState.reward, current));
    }

    private void setPage(int page)
    {
        pageID = page;
        model.numLb.text = page.ToString();
        int[] achievements = GAchievementTabConfig.getG(page)!.achievementId;
        int index = 0;
        foreach (UIObject row in model.viewList.children)
            ((ItemAchievement)row).logic.setInfo(achievements[index++]);
        model.leftBtn.greyed = page == 1;
        model.rightBtn.greyed = page == AchievementSystemUtils.getCurPage();
        refreshPageInfo();
    }

    private void refreshPageInfo()
    {
        int done = AchievementSystemUtils.getAchievementPageProgress(pageID), all = GAchievementTabConfig.getG(pageID)!.achievementId.Length;
        model.progressLb.text = "(" + done + "/" + all + ")";
        (model.collectProgress.max, model.collectProgress.value) = (all, done);
        model.pageReward.logic.setPageReward(pageID);
    }

    [BindSysEvent]
    private void onGetAchievementPageReward(EventGetAchievementPageRewardData evt) => refreshPageInfo();
}

/// <summary>An achievement: how far it is, and what it brings.</summary>
public partial class ItemAchievementLogic
{
    private int achievementID;

    public void setInfo(int achievement)
    {
        achievementID = achievement;
        refreshInfo();
    }

    private void refreshInfo()
    {
        model.stateController.selectedIndex = AchievementSystemUtils.getAchievementState(achievementID);
        showCommonInfo();
        showGetInfo();
    }

    private void showCommonInfo()
    {
        GAchievementConfig config = GAchievementConfig.getG(achievementID)!;
        int progress = Math.Min(config.num, AchievementSystemUtils.getAchievementProgress(config.type));
        (model.titleLb.text, model.progressLb.text) = (config.desc, "(" + progress + "/" + config.num + ")");
        (model.collectProgress.max, model.collectProgress.value) = (config.num, progress);
    }

    private void showGetInfo() => model.itemAchievementReward.logic.setAchievementReward(achievementID);

    [BindSysEvent]
    private void onGetAchievementReward(EventGetAchievementRewardData evt)
    {
        if (evt.id == achievementID)
            refreshInfo();
    }
}

/// <summary>The reward of an achievement or of a whole page.</summary>
public partial class ItemAchievementRewardLogic
{
    private string _name = "";
    private Action? _tap;

    public override void onShow()
    {
        base.onShow();
        TipsWordLogic.explainHeld(model, () => _name, _ => _tap?.Invoke());
    }

    public void setAchievementReward(int achievement)
    {
        int state = AchievementSystemUtils.getAchievementState(achievement);
        setInfo(GAchievementConfig.getG(achievement)!.reward);
        showState(state);
        _tap = state == EnumAchievementState.reward ? () => EventGetAchievementRewardData.create(achievement).dispatch() : null;
    }

    public void setPageReward(int page)
    {
        int state = AchievementSystemUtils.getAchievementPageState(page);
        setInfo(GAchievementTabConfig.getG(page)!.reward);
        showState(state);
        _tap = () =>
        {
            if (state == EnumAchievementState.reward)
                EventGetAchievementPageRewardData.create(page).dispatch();
            else if (state == EnumAchievementState.activie)
                TopTextInfoLogic.refuse("请先完成本页成就");
        };
    }

    /// <param name="reward">Kind, id and count.</param>
    public void setInfo(int[] reward)
    {
        var face = RewardFace.of(reward[0], reward[1]);
        (model.iconLoader.url, _name) = (face.icon, face.count(reward[2]));
        model.numLb.text = reward[2].ToString();
    }

    private void showState(int state)
    {
        model.stateController.selectedIndex = state;
        if (state == EnumAchievementState.reward)
            model.getTip.play();
        else
            model.getTip.stop(false);
    }
}
