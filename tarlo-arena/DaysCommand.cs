using System.Text;

namespace Tarlo.Arena;

/// <summary>Plays some days and tells about each.</summary>
public static class DaysCommand
{
    public static void play(ArenaGame game, int days, TextWriter output)
    {
        if (!GPlayer.data.user.guideOpenSceneFinish)
            playTutorial();
        for (int day = 1; day <= days; day++)
            output.WriteLine(playDay(game, day));
    }

    /// <summary>So that the save can be gone on with in the window.</summary>
    internal static void playTutorial()
    {
        GPlayer.data.user.guideOpenSceneFinish = true;
        new TutorialRun().play();
        GPlayer.data.guide.guideGroupDict.forEach((id, _) => GuideSystemUtils.closeGuideByGuideKey(id));
    }

    private static string playDay(ArenaGame game, int day)
    {
        var text = new StringBuilder($"第{day}天  ").Append(TimeUtils.getTimeStr(UserSystemUtils.getCurServerTimeMillis(), true)).Append('\n');
        PlayerSession player = PlayerSession.playDay(game, new Habits());
        line("签到", $"{SignUtils.getRealSignDays()}/{SignUtils.cycleDays}，连续{SignUtils.getContinuousDays()}天");
        line("体力", $"{UserSystemUtils.getEnergy()}/{UserSystemUtils.getMaxEnergy()}，冒险{player.runs.Count}次，获胜{player.runs.Count(run => run.isWon)}次，登塔{player.floors}层");
        line("精灵", $"{SpriteSystemUtils.getSpriteCount()}只，升{player.levels}级，释放{player.released}只，孵化 {list(player.hatched)}");
        line("派遣", $"派出{player.placed}次，领取{player.collected}次");
        line("商店", $"在售{GPlayer.data.shop.saleMap.size()}件，购买 {list(player.bought)}");
        line("邮件", list(player.mails));
        line("成就", $"领取{player.achievements}项");
        line("余额", $"冒险等级{UserSystemUtils.getAdventureLevelData().level}，金币{UserSystemUtils.getGold()}，钻石{UserSystemUtils.getDiamond()}，灵石{GPlayer.data.bag.stoneDict.count}颗");
        return text.ToString();

        void line(string name, string value) => text.Append("  ").Append(name).Append("  ").Append(value).Append('\n');
    }

    private static string list(List<string> names) => names.Count == 0 ? "无" : string.Join("、", names);
}
