using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>A page of achievements; the next one opens with the last of this.</summary>
public partial class BoardAchievementLogic
{
    private int _page;

    private static int pageCount => GAchievementTabConfig.getGDic().size();

    public override void onShow()
    {
        base.onShow();
        model.closeBtn.setClick(_ => dispose(-1));
        model.leftBtn.setClick(_ =>
        {
            if (_page > 1)
                setPage(_page - 1);
            else
                TopTextInfoLogic.show("已经在第一页了");
        });
        model.rightBtn.setClick(_ =>
        {
            if (AchievementSystemUtils.getCurPage() == _page)
                TopTextInfoLogic.show(_page == pageCount ? "已经在最后一页了" : "请先完成本页成就");
            else
                setPage(_page + 1);
        });
        int current = AchievementSystemUtils.getCurPage(), first = current;
        for (int page = current; page >= 1; page--)
            if (AchievementSystemUtils.getAchievementPageState(page) == EnumAchievementState.reward)
                first = page;
        setPage(first);
    }

    private void setPage(int page)
    {
        _page = page;
        model.numLb.text = page.ToString();
        int[] achievements = GAchievementTabConfig.getG(page)!.achievementId;
        int index = 0;
        foreach (UIObject row in model.viewList.children)
            ((ItemAchievement)row).logic.setInfo(achievements[index++]);
        model.leftBtn.greyed = page == 1;
        model.rightBtn.greyed = page == AchievementSystemUtils.getCurPage();
        refreshPage();
    }

    private void refreshPage()
    {
        int done = AchievementSystemUtils.getAchievementPageProgress(_page), all = GAchievementTabConfig.getG(_page)!.achievementId.Length;
        model.progressLb.text = "(" + done + "/" + all + ")";
        (model.collectProgress.max, model.collectProgress.value) = (all, done);
        model.pageReward.logic.setPageReward(_page);
    }

    [BindSysEvent]
    private void onPageReward(EventGetAchievementPageRewardData evt) => refreshPage();

    [BindSysEvent]
    private void onReward(EventGetAchievementRewardData evt) => refreshPage();
}

/// <summary>An achievement: how far it is, and what it brings.</summary>
public partial class ItemAchievementLogic
{
    private int _id;

    public void setInfo(int achievement)
    {
        _id = achievement;
        GAchievementConfig config = GAchievementConfig.getG(achievement)!;
        int progress = Math.Min(config.num, AchievementSystemUtils.getAchievementProgress(config.type));
        model.stateController.selectedIndex = AchievementSystemUtils.getAchievementState(achievement);
        (model.titleLb.text, model.progressLb.text) = (config.desc, progress + "/" + config.num);
        (model.collectProgress.max, model.collectProgress.value) = (config.num, progress);
        model.itemAchievementReward.logic.setAchievementReward(achievement);
    }

    [BindSysEvent]
    private void onReward(EventGetAchievementRewardData evt)
    {
        if (evt.id == _id)
            setInfo(_id);
    }
}

/// <summary>The reward of an achievement or of a whole page.</summary>
public partial class ItemAchievementRewardLogic
{
    public void setAchievementReward(int achievement)
    {
        int state = AchievementSystemUtils.getAchievementState(achievement);
        show(GAchievementConfig.getG(achievement)!.reward, state);
        model.setClick(state == EnumAchievementState.reward ? _ => EventGetAchievementRewardData.create(achievement).dispatch() : null);
    }

    public void setPageReward(int page)
    {
        int state = AchievementSystemUtils.getAchievementPageState(page);
        show(GAchievementTabConfig.getG(page)!.reward, state);
        model.setClick(_ =>
        {
            if (state == EnumAchievementState.reward)
                EventGetAchievementPageRewardData.create(page).dispatch();
            else if (state == EnumAchievementState.activie)
                TopTextInfoLogic.show("请先完成本页成就");
        });
    }

    /// <param name="reward">Kind, id and count.</param>
    private void show(int[] reward, int state)
    {
        model.stateController.selectedIndex = state;
        model.iconLoader.url = (reward[0] == EnumRewardType.item ? GItemConfig.getG(reward[1])?.iconUrl : GResConfig.getG(reward[1])?.iconUrl) ?? "";
        model.numLb.text = reward[2].ToString();
        if (state == EnumAchievementState.reward)
            model.getTip.play();
        else
            model.getTip.stop(false);
    }
}
