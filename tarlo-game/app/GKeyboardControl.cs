namespace TarloGame;

/// <summary>The game's keys, and three shortcuts that developers reach by the command panel.</summary>
public class GKeyboardControl : KeyboardControl
{
    public override void init()
    {
        base.init();
        if (TarloSetting.isRelease)
            return;
        GameC.clientGm.registOne(_ => createStoneData(), "获得一块随机灵石", "stone");
        GameC.clientGm.registOne(_ => createSpriteData(), "获得一只随机精灵", "sprite");
        GameC.clientGm.registOne(_ => changeSign(), "签到时间提前一天", "sign");
    }

    public void createStoneData()
    {
        var rewards = new SList<RewardData>();
        rewards.add(BagSystemUtils.createStoneReward(BagSystemUtils.randomStoneId()));
        EventSendRewardData.create(rewards, EnumSendRewardType.normal).dispatch();
    }

    public void createSpriteData()
    {
        if (SpriteSystemUtils.checkSpriteSpaceEnough() && SpriteSystemUtils.createSpriteData(MathUtils.randomRange(1, GElementType.size), 0, null) is { } sprite)
            EventAddSpriteData.create(sprite).dispatch();
    }

    /// <summary>As if the last sign-in had been a day earlier.</summary>
    public void changeSign()
    {
        SignData sign = GPlayer.data.user.signData;
        if (sign.signTime != 0)
            sign.signTime -= TimeUtils.dayTime;
        if (TimeUtils.getDisBetweenDay(sign.signTime, UserSystemUtils.getCurServerTimeMillis()) != 1)
            SignUtils.resetSignExtraReward();
        if (SignUtils.getSignDays() > SignUtils.cycleDays)
        {
            sign.days = 1;
            SignUtils.resetSignExtraReward();
        }
        EventSignData.create(onlyRefreshUI: true, false, 0).dispatch();
    }
}
