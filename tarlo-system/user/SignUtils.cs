namespace TarloSystem;

/// <summary>The daily sign-in: a cycle of seven days, and extra rewards for days in a row.</summary>
public static class SignUtils
{
    public const int cycleDays = 7;

    private static readonly int[] _extraDays = [3, 5, 7];

    private static SignData sign => GPlayer.data.user.signData;

    public static int getSignDays() => sign.days;
    /// <summary>Days of the cycle already signed.</summary>
    public static int getRealSignDays() => sign.days - 1;
    public static int getContinuousDays() => sign.continuousDays;
    public static bool isTodaySign() => sign.signTime >= 1 && (getDaysSince(sign.signTime) == 0 || getDaysSince(sign.earlierSignTime) == 0);

    private static int getDaysSince(long time) => TimeUtils.getDisBetweenDay(time, UserSystemUtils.getCurServerTimeMillis());

    public static bool isExtraRewardReceive(int days) => flagOf(days) == 1;

    /// <summary>One of the extra rewards is reached and not taken yet.</summary>
    public static bool canTakeExtraReward(int days) => _extraDays.Contains(days) && sign.continuousDays >= days && flagOf(days) == 0;

    public static int getCanSignExtraRewardCount() => _extraDays.Count(canTakeExtraReward);

    /// <summary>The number on the sign-in's badge.</summary>
    public static int getSignTip() =>
        UserSystemUtils.getFucLockState(GLockType.Sign) ? getCanSignExtraRewardCount() + (isTodaySign() ? 0 : 1) : 0;

    /// <summary>The amount of a reward at the player's adventure level.</summary>
    public static int getSignRewardCount(int rewardType, int resId)
    {
        foreach (int[] row in GAdventureLevelConfig.atLevel(UserSystemUtils.getAdventureLevelData().level)?.signResNumArr ?? [])
            if (row[0] == rewardType && row[1] == resId && row[2] != 0)
                return row[2];
        Ctrl.errorLog("[SignUtils.getSignRewardCount] 签到奖励数量错误！type:" + rewardType + " resID:" + resId);
        return 0;
    }

    /// <summary>Signs in for today and grants the day's rewards; changes nothing if one of them has no amount.</summary>
    public static void signReward()
    {
        bool isNewCycle = sign.days > cycleDays;
        int day = isNewCycle ? 1 : sign.days;
        if (createRewards(GActivitySignConfig.getG(day)?.reward ?? []) is not { } rewards)
            return;
        if (!UserSystemUtils.sendReward(rewards, EnumSendRewardType.sign))
            return;
        if (isNewCycle)
            resetSignExtraReward();
        sign.continuousDays++;
        sign.days = day + 1;
        (sign.earlierSignTime, sign.signTime) = (sign.signTime, UserSystemUtils.getCurServerTimeMillis());
        // If only the clock was ahead, the days that it has ended go on with this sign-in.
        if (sign.ended is { } ended && ended.days <= cycleDays)
            (ended.days, ended.continuousDays) = (day + 1, ended.continuousDays + 1);
        else
            sign.ended = null;
    }

    public static void extraSignReward(int days)
    {
        if (GActivitySignConfig.getG(days) is not { } row || createRewards([row.continueReward]) is not { } rewards
            || !UserSystemUtils.sendReward(rewards, EnumSendRewardType.sign))
            return;
        switch (days)
        {
            case 3: sign.val3 = 1; break;
            case 5: sign.val5 = 1; break;
            case 7: sign.val7 = 1; break;
        }
    }

    /// <summary>
    /// A missed day ends the days in a row, and the day after the cycle's last begins the next one. Each time this is judged anew by
    /// what the last sign-in has left: the clock may have been ahead when it was judged before.
    /// </summary>
    public static void onNewDay()
    {
        if (sign.ended is { } ended && (ended.signTime == sign.signTime || getDaysSince(ended.signTime) is 0 or 1))
            ended.copyTo(sign);
        sign.ended = null;
        bool isMissed = getDaysSince(sign.signTime) > 1 && getDaysSince(sign.earlierSignTime) > 1, isNewCycle = sign.days > cycleDays && !isTodaySign();
        if (!isMissed && !isNewCycle)
            return;
        ended = new SignData { signTime = sign.signTime };
        sign.copyTo(ended);
        if (isNewCycle)
            sign.days = 1;
        resetSignExtraReward();
        sign.ended = ended;
    }

    /// <summary>The days in a row begin anew.</summary>
    public static void resetSignExtraReward()
    {
        sign.val3 = sign.val5 = sign.val7 = 0;
        sign.continuousDays = 0;
    }

    private static int flagOf(int days) => days switch { 5 => sign.val5, 3 => sign.val3, _ => sign.val7 };

    private static SList<RewardData>? createRewards(int[][] rows)
    {
        var rewards = new SList<RewardData>();
        foreach (int[] row in rows)
        {
            int count = row.Length < 2 ? 0 : getSignRewardCount(row[0], row[1]);
            if (count == 0)
                return null;
            rewards.add(UserSystemUtils.createReward(row[0], row[1], count));
        }
        return rewards;
    }
}
