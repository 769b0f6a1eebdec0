namespace TarloSystem;

/// <summary>Progress and states of achievements. Whoever lets something count calls <c>updateAchievement</c>.</summary>
public static class AchievementSystemUtils
{
    private static SDAchievementData save => GPlayer.data.achievement;

    /// <param name="type">One of <see cref="GAchievementType"/>.</param>
    public static void updateAchievement(int type, int[] values)
    {
        fixAchievementType(type);
        AchievementSystemTypeUtils.handleTypeEvent(type, save.achievementTypeDict.get(type)!, values);
        checkinProgress(type);
    }

    /// <summary>Checks everything against the stored progress.</summary>
    public static void updateAchievement()
    {
        foreach (GAchievementTypeConfig? type in GAchievementTypeConfig.getGDic())
        {
            if (type == null)
                continue;
            fixAchievementType(type.id);
            checkinProgress(type.id);
        }
    }

    public static void fixAchievementType(int type)
    {
        if (!save.achievementTypeDict.contains(type))
            save.achievementTypeDict.put(type, new AchievementInfo { type = type });
    }

    /// <summary>Marks and tells what the progress has reached.</summary>
    public static void checkinProgress(int type)
    {
        if (GAchievementConfigEx.typeGroupDict.get(type) is not { } group)
            return;
        int progress = getAchievementProgress(type);
        var finished = new SList<int>();
        var pages = new SList<int>();
        foreach (GAchievementConfig achievement in group)
        {
            if (achievement.num > progress || save.achievementGetStateDict.contains(achievement.key))
                continue;
            save.achievementGetStateDict.put(achievement.key, false);
            finished.add(achievement.key);
            Ctrl.log("[AchievementSystemUtils.checkinProgress] 完成成就 id:" + achievement.key);
            int page = GAchievementConfigEx.idPageDict.get(achievement.key);
            if (page == 0 || !updatePageProgress(page))
                continue;
            pages.add(page);
            Ctrl.log("[AchievementSystemUtils.checkinProgress] 完成成就页 id:" + page);
        }
        if (!finished.isEmpty())
            EventFinishAchievementData.create(finished.toArray(), pages.toArray()).dispatch();
    }

    /// <summary>Counts a page anew; true when it is complete.</summary>
    public static bool updatePageProgress(int page)
    {
        int count = getAchievementPageProgress(page);
        save.achievementPageProgressDict.put(page, count);
        return count == GAchievementTabConfig.getG(page)?.achievementId.Length;
    }

    /// <summary>One of <see cref="EnumAchievementState"/>.</summary>
    public static int getAchievementState(int id)
    {
        if (GAchievementConfig.getG(id) is not { } config)
        {
            Ctrl.errorLog("[AchievementSystemUtils.getAchievementState] 找不到指定id的成就：" + id);
            return EnumAchievementState.none;
        }
        if (save.achievementGetStateDict.get(id))
            return EnumAchievementState.finish;
        if (save.achievementTypeDict.get(config.type) is not { } info)
            return EnumAchievementState.none;
        return info.progress >= config.num ? EnumAchievementState.reward : EnumAchievementState.activie;
    }

    public static int getAchievementProgress(int type) => save.achievementTypeDict.get(type)?.progress ?? 0;

    public static int getAchievementPageProgress(int page)
    {
        if (GAchievementTabConfig.getG(page) is not { } config)
        {
            Ctrl.errorLog("[AchievementSystemUtils.getAchievementPageState] 找不到指定id的成就：" + page);
            return 0;
        }
        return config.achievementId.Count(id => getAchievementState(id) >= EnumAchievementState.reward);
    }

    public static int getAchievementPageState(int page)
    {
        if (save.achievementPageGetStateDict.get(page))
            return EnumAchievementState.finish;
        return getAchievementPageProgress(page) == GAchievementTabConfig.getG(page)?.achievementId.Length ? EnumAchievementState.reward : EnumAchievementState.activie;
    }

    /// <summary>The page that the player is at: the first unfinished one, else the last.</summary>
    public static int getCurPage()
    {
        int current = -1;
        foreach (int page in GAchievementTabConfig.getGDic().getSortedKeyList())
        {
            current = page;
            if (getAchievementPageProgress(page) < GAchievementTabConfig.getG(page)!.achievementId.Length)
                break;
        }
        return current;
    }

    /// <summary>The number on the achievements' badge: rewards that wait on the pages up to the present one.</summary>
    public static int getAchievementRewadCount()
    {
        if (!UserSystemUtils.getFucLockState(GLockType.Achievement))
            return 0;
        int count = 0, current = getCurPage();
        foreach (GAchievementTabConfig page in GAchievementTabConfig.getGDic())
        {
            if (page.key > current)
                continue;
            count += page.achievementId.Count(id => getAchievementState(id) == EnumAchievementState.reward);
            if (getAchievementPageState(page.key) == EnumAchievementState.reward)
                count++;
        }
        return count;
    }
}
