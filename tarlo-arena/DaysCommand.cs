using System.Text;

namespace Tarlo.Arena;

/// <summary>Plays some days and tells about each.</summary>
internal static class DaysCommand
{
    private const int _sessions = 3;

    public static void play(ArenaGame game, int days, TextWriter output)
    {
        if (!GPlayer.data.user.guideOpenSceneFinish)
            playTutorial();
        for (int day = 1; day <= days; day++)
        {
            output.WriteLine(playDay(game, day));
            game.pass(nextMorning());
        }
    }

    /// <summary>So that the save can be gone on with in the window.</summary>
    private static void playTutorial()
    {
        GPlayer.data.user.guideOpenSceneFinish = true;
        new TutorialRun().play();
        GPlayer.data.guide.guideGroupDict.forEach((id, _) => GuideSystemUtils.closeGuideByGuideKey(id));
    }

    /// <summary>Until ten o'clock of the game's next day.</summary>
    private static TimeSpan nextMorning()
    {
        long now = UserSystemUtils.getCurServerTimeMillis();
        return TimeSpan.FromMilliseconds(TimeUtils.getNextDailyTime(now) + 10 * TimeUtils.hourTime - now);
    }

    private static string playDay(ArenaGame game, int day)
    {
        var text = new StringBuilder($"第{day}天  ").Append(TimeUtils.getTimeStr(UserSystemUtils.getCurServerTimeMillis(), true)).Append('\n');
        Player.signIn();
        List<string> mails = Player.takeMail();
        (int runs, int levels, int released, int collected, int placed) = (0, 0, 0, 0, 0);
        var hatched = new List<string>();
        var bought = new List<string>();
        for (int session = 0; session < _sessions; session++)
        {
            for (; Player.startRun(); runs++)
                Player.finishRun();
            hatched.AddRange(Player.openEggs());
            released += Player.releaseCommons();
            levels += Player.levelUp();
            (int gained, int sent) = Player.dispatchSprites();
            (collected, placed) = (collected + gained, placed + sent);
            bought.AddRange(Player.buyWares());
            game.pass(TimeSpan.FromHours(3));
        }
        int achievements = Player.takeAchievements();
        line("签到", $"{SignUtils.getRealSignDays()}/{SignUtils.cycleDays}，连续{SignUtils.getContinuousDays()}天");
        line("体力", $"{UserSystemUtils.getEnergy()}/{UserSystemUtils.getMaxEnergy()}，冒险{runs}次");
        line("精灵", $"{SpriteSystemUtils.getSpriteCount()}只，升{levels}级，释放{released}只，孵化 {list(hatched)}");
        line("派遣", $"派出{placed}次，领取{collected}次");
        line("商店", $"在售{GPlayer.data.shop.saleMap.size()}件，购买 {list(bought)}");
        line("邮件", list(mails));
        line("成就", $"领取{achievements}项");
        line("余额", $"冒险等级{UserSystemUtils.getAdventureLevelData().level}，金币{UserSystemUtils.getGold()}，钻石{UserSystemUtils.getDiamond()}，灵石{GPlayer.data.bag.stoneDict.count}颗");
        return text.ToString();

        void line(string name, string value) => text.Append("  ").Append(name).Append("  ").Append(value).Append('\n');
    }

    private static string list(List<string> names) => names.Count == 0 ? "无" : string.Join("、", names);
}
