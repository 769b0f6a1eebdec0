/*
 * Covers what the player's account does over time and with what it is given: energy, daily resets,
 * sign-ins, mail, gift codes, items and experience. Time is the shared thread. Some tests let it
 * run with game.pass, others write curServerTime themselves, forwards or backwards, to play a
 * clock that is wrong. Where the day matters after such a write, EventNewdayData has to be
 * dispatched for the sign-in state to follow. Rewards are often claimed twice in a row, because
 * the second claim must add nothing.
 */
namespace Tarlo.Tests;

public class UserTests(RunningGame running) : RulesTest(running)
{
    /// <summary>
    /// Read afresh at each use, in milliseconds, so it moves with the clock; a test that needs a
    /// fixed point has to copy it first.
    /// </summary>
    private static long now => UserSystemUtils.getCurServerTimeMillis();

    [Fact]
    public void EnergyComesBackInWholePeriods()
    {
        int max = UserSystemUtils.getMaxEnergy(), period = UserSystemUtils.getEenergyRecorveryTime();
        Assert.Equal(max, UserSystemUtils.getEnergy());
        EventUseResData.create(new ResData(EnumResId.energy, 10, 0)).dispatch();
        // Energy was full until now, so the count towards the next point starts with this use.
        Assert.Equal(now, save.user.energyData.useTime);
        // Three whole periods give three points and the extra second gives none: of the 10 used, 7
        // are still missing.
        game.pass(TimeSpan.FromMilliseconds(3 * period + 1000));
        Assert.Equal(max - 7, UserSystemUtils.getEnergy());
        // Far more periods than points missing, so the refill has to stop at the maximum.
        game.pass(TimeSpan.FromMilliseconds(20 * period));
        Assert.Equal(max, UserSystemUtils.getEnergy());
        // A gift may go above the maximum. The time that passes afterwards neither adds to it nor
        // cuts it back.
        give((EnumResId.energy, 5));
        game.pass(TimeSpan.FromMilliseconds(5 * period));
        Assert.Equal(max + 5, UserSystemUtils.getEnergy());
    }

    [Fact]
    public void ANewDayResetsWhatIsCountedDaily()
    {
        save.user.cloudSave.saveRestoreTimes = 2;
        save.user.adData.recordData.dayCount = 4;
        int scrolls = ResUtils.getCount(EnumResId.adScroll);
        game.pass(TimeSpan.FromDays(1));
        // The two counters fall to 0, while the scrolls are added to those already held.
        Assert.Equal((0, 0, scrolls + GConstant.dayAdCouponsNum),
            (save.user.cloudSave.saveRestoreTimes, save.user.adData.recordData.dayCount, ResUtils.getCount(EnumResId.adScroll)));
    }

    [Fact]
    public void SigningInGoesRoundTheWeek()
    {
        // Eight days, so that the seventh completes the week and the eighth shows the count back
        // at 1.
        for (int day = 1; day <= 8; day++)
        {
            EventSignData.create(false, false, 0).dispatch();
            // Taken after the day's first sign-in, so any gold from the second would show.
            int gold = UserSystemUtils.getGold();
            EventSignData.create(false, false, 0).dispatch();
            Assert.Equal((day == 8 ? 1 : day, gold), (SignUtils.getContinuousDays(), UserSystemUtils.getGold()));
            if (day == 7)
            {
                // Claimed twice, to see that the second claim changes nothing: day 7 is received,
                // day 3 is not, and two rewards are still open.
                EventSignData.create(false, true, 7).dispatch();
                EventSignData.create(false, true, 7).dispatch();
                Assert.Equal((true, false, 2), (SignUtils.isExtraRewardReceive(7), SignUtils.isExtraRewardReceive(3), SignUtils.getCanSignExtraRewardCount()));
            }
            game.pass(TimeSpan.FromDays(1));
        }
        EventSignData.create(false, false, 0).dispatch();
        // Two days pass after the ninth sign-in, so one goes by unsigned and the days in a row
        // end. The place on the board stays: two days of the new week are signed and the third is
        // next.
        game.pass(TimeSpan.FromDays(2));
        Assert.Equal((0, 3), (SignUtils.getContinuousDays(), SignUtils.getSignDays()));
    }

    /// <summary>Hours of another clock after each other, of which some were wrong; the last day is the one after the sign-in.</summary>
    [Theory]
    [InlineData(3, 0, 1)]
    [InlineData(3, 1, 0, 1)]
    [InlineData(3, 5, 0, 1)]
    [InlineData(0, 1, 2)]
    public void OnlyAMissedDayEndsTheDaysInARow(int left, params int[] days)
    {
        // Time passes only between the sign-ins, so the clock still stands on the day of the third
        // one when the loop ends.
        for (int day = 0; day < 3; day++)
        {
            if (day > 0)
                game.pass(TimeSpan.FromDays(1));
            EventSignData.create(false, false, 0).dispatch();
        }
        Assert.Equal((3, 4), (SignUtils.getContinuousDays(), SignUtils.getSignDays()));
        // The days of each case count from here: 0 is the day of the last sign-in. In 5, 0, 1 the
        // clock runs ahead and comes back, so no day was missed and 3 remain; in 1, 2 day 1 really
        // went by unsigned, which leaves 0.
        long signed = save.user.signData.signTime;
        foreach (int day in days)
        {
            // Written directly because game.pass only moves forward, while these cases also need
            // the clock to go back.
            save.user.timeData.curServerTime = signed + day * TimeUtils.dayTime;
            EventNewdayData.create().dispatch();
        }
        Assert.Equal((left, 4), (SignUtils.getContinuousDays(), SignUtils.getSignDays()));
        EventSignData.create(false, false, 0).dispatch();
        // The new sign-in continues the row where it was kept, making 4, and begins it again at 1
        // where it had ended. The board moves from 4 to 5 either way.
        Assert.Equal((left + 1, 5), (SignUtils.getContinuousDays(), SignUtils.getSignDays()));
    }

    /// <summary>Whoever signs in whenever the board lets him. One of the clock's days was wrong.</summary>
    [Theory]
    [InlineData(5, 6, 0, 1, 2, -400, 2, 3)]
    [InlineData(4, 5, 0, 1, 2, 1, 2, 3)]
    [InlineData(7, 8, 0, 1, 2, 3, 4, 5, -400, 5)]
    [InlineData(6, 7, 0, 1, 2, 400, 3, 4)]
    [InlineData(2, 3, 0, 1, 2, 3, 4, 5, 400, 6, 7)]
    public void ASignInUnderAWrongClockIsOneOfMany(int inARow, int next, params int[] days)
    {
        // Kept in a variable because now follows the clock that the loop rewrites.
        long start = now;
        foreach (int day in days)
        {
            save.user.timeData.curServerTime = start + day * TimeUtils.dayTime;
            EventNewdayData.create().dispatch();
            // The next day may lie beyond the end of the cycle only while today is signed.
            // Otherwise the board would have no day left to offer.
            Assert.True(SignUtils.isTodaySign() || SignUtils.getSignDays() <= SignUtils.cycleDays);
            // Also sent on days already signed, where it must change nothing. Each different day
            // counts once: 0, 1, 2, -400, 2, 3 holds five, so 5 in a row and 6 next. The last case
            // holds nine, a full week and two days of another.
            EventSignData.create(false, false, 0).dispatch();
        }
        Assert.Equal((inARow, next), (SignUtils.getContinuousDays(), SignUtils.getSignDays()));
    }

    [Fact]
    public void WhatAPlayerOwnsStopsAtItsLargestNumber()
    {
        // Fits an int once but not twice: two mails bring 4,000,000,000, past the 2,147,483,647 an
        // int can hold, and a plain sum would turn negative.
        const int many = 2_000_000_000;
        int stone = GStoneConfig.getGDic().First().id;
        for (int id = 911; id < 913; id++)
        {
            EmailSystemUtils.addEmail(new CleMailResponseDataData
            {
                data =
                [
                    new EmailItem
                    {
                        // Mail expires by seconds while now is in milliseconds, hence the
                        // division; 600 is ten minutes ahead.
                        id = id, expire_time = now / 1000 + 600,
                        attachment = [.. new[] { EnumResId.gold, EnumResId.diamond, EnumResId.energy, EnumResId.scroll }.Select(res => new EmailItemAttachment { configId = res.ToString(), count = many, resType = 1 }),
                            new() { configId = stone.ToString(), count = many / 2, resType = 3 }],
                    },
                ],
            });
            EventGetEmailRewardData.create(id).dispatch();
        }
        Assert.All([EnumResId.gold, EnumResId.diamond, EnumResId.energy, EnumResId.scroll], res => Assert.Equal(int.MaxValue, ResUtils.getCount(res)));
        // Each stone is an entry of its own, so a billion of them can't simply be stored. Some
        // must arrive, but no more than 5000.
        Assert.InRange(save.bag.stoneDict.count, 1, 5000);
        // The largest number is a normal balance that can be spent from, not a mark for having no
        // limit.
        EventUseResData.create(new ResData(EnumResId.gold, 5, 0)).dispatch();
        Assert.Equal(int.MaxValue - 5, UserSystemUtils.getGold());
        // With one point already there, adding int.MaxValue would overflow; the level has to end
        // at its maximum all the same.
        EventAddAdvExpData.create(1).dispatch();
        EventAddAdvExpData.create(int.MaxValue).dispatch();
        Assert.Equal(UserSystemUtils.getMaxAdventureLevel(), UserSystemUtils.getAdventureLevelData().level.v);
    }

    /// <summary>A later game may know what this one doesn't. What is known is given at once, and only once.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void WhatIsUnknownStaysInTheMail(int scrolls)
    {
        // A different id for each case, as the row put into the item table below for one would
        // otherwise make the other's item known.
        int later = 7990 + scrolls;
        EmailSystemUtils.addEmail(new CleMailResponseDataData
        {
            data = [new EmailItem { id = 921, expire_time = now / 1000 + 600, attachment = [new() { configId = "60001", count = scrolls, resType = 1 }, new() { configId = later.ToString(), count = 1, resType = 2 }] }],
        });
        EmailItem mail = EmailSystemUtils.getEmailByID(921)!;
        // The first round hands out the scrolls and keeps the unknown item, the second must hand
        // out nothing more.
        for (int i = 0; i < 2; i++)
        {
            EventGetEmailRewardData.create(921).dispatch();
            // Single also demands that the scroll attachment is gone from the mail, even in the
            // case where its count was 0.
            Assert.Equal((true, false, later.ToString(), scrolls), (mail.is_new, mail.is_draw, mail.attachment!.Single().configId, ResUtils.getCount(EnumResId.scroll)));
        }
        // From here the item is known, so the same mail can be emptied: one item worth 30 gold,
        // after which it counts as drawn and no longer as new.
        GItemConfig.getGDic().put(later, new GItemConfig { key = later, type = EnumItemType.gold, param = 30 });
        EventGetEmailRewardData.create(921).dispatch();
        Assert.Equal((false, true, 30), (mail.is_new, mail.is_draw, UserSystemUtils.getGold()));
    }

    [Fact]
    public void ExperienceMayRaiseSeveralLevels()
    {
        int need = GAdventureLevelConfig.getG(1)!.advExp + GAdventureLevelConfig.getG(2)!.advExp;
        // Pays for levels 1 and 2 with 3 points to spare, so one event has to climb twice and
        // carry the 3 over into level 3.
        EventAddAdvExpData.create(need + 3).dispatch();
        AdventureLevelData level = UserSystemUtils.getAdventureLevelData();
        Assert.Equal((3, 3, GAdventureLevelConfig.getG(3)!.advExp), (level.level.v, level.curAdvExp.v, level.maxAdvExp.v));
        Assert.Equal(3, AchievementSystemUtils.getAchievementProgress(GAchievementType.AdventureLevel));
        // Half the largest int, so the sum with the 3 points doesn't overflow. At the top level
        // what is left over is dropped to 0.
        EventAddAdvExpData.create(int.MaxValue / 2).dispatch();
        Assert.Equal((UserSystemUtils.getMaxAdventureLevel(), 0), (level.level.v, level.curAdvExp.v));
    }

    [Fact]
    public void ItemsTurnIntoWhatLiesInThem()
    {
        var rewards = new SList<RewardData>();
        foreach ((int type, int param) in new[] { (EnumItemType.gold, 30), (EnumItemType.randomElementAnima, 1), (EnumItemType.randomShapeStone, 1), (EnumItemType.randomElementSprite, 1) })
        {
            // The keys are the type plus 7000, and the rewards below use the same sum to find
            // these rows again.
            GItemConfig.getGDic().put(7000 + type, new GItemConfig { key = 7000 + type, type = type, param = param });
            rewards.add(UserSystemUtils.createReward(EnumRewardType.item, 7000 + type, 2));
        }
        // No item has this id. It must be reported without holding back the rewards before it.
        rewards.add(UserSystemUtils.createReward(EnumRewardType.item, 999999, 1));
        int sprites = SpriteSystemUtils.getSpriteCount();
        SList<RewardData> got = UserSystemUtils.onSendReward(rewards);
        expectError("未处理的道具");
        // Two of each item go in, but they don't all come out alike: gold, stones and sprites have
        // an entry for each item, the anima has a single entry for both.
        Assert.Equal([EnumResType.gold, EnumResType.gold, EnumResType.anima, EnumResType.stone, EnumResType.stone, EnumResType.sprite, EnumResType.sprite], got.Select(reward => reward.resType));
        Assert.Equal((2 * got[0].count.v, 2, 2, sprites + 2), (UserSystemUtils.getGold(), ResUtils.getCount(got[2].resID), save.bag.stoneDict.count, SpriteSystemUtils.getSpriteCount()));
    }

    [Fact]
    public void AClockThatWasAheadStopsNothing()
    {
        long year = TimeUtils.dayTime * 365;
        // Starts from empty, so that the energy counted at the end has all come back after the
        // clock was wrong.
        save.user.energyData.count = 0;
        save.user.timeData.curServerTime += year;
        // Marks these as last refreshed a year ahead. Left that way, each would wait a year for
        // its next turn.
        save.user.energyData.useTime = save.shop.saleItemRefreshTime = save.user.adData.recordData.lastDayRefreshTime = save.user.timeData.curServerTime;
        // These two are kept as the start of a day and not as a moment, so they are set, and later
        // compared, in that form.
        save.shop.rechargeItemRefreshTime = save.pvp.startTime = CommonUtils.getDayStartTime(save.user.timeData.curServerTime);
        game.pass(TimeSpan.FromSeconds(1));
        Assert.InRange(save.shop.saleItemRefreshTime, 0, now);
        Assert.Equal((CommonUtils.getDayStartTime(now), CommonUtils.getDayStartTime(now)), (save.shop.rechargeItemRefreshTime, save.pvp.startTime));
        // Two periods and a second bring two points, which can't happen while useTime still lies
        // in the future.
        game.pass(TimeSpan.FromMilliseconds(2 * UserSystemUtils.getEenergyRecorveryTime() + 1000));
        Assert.Equal(2, UserSystemUtils.getEnergy());
    }

    [Fact]
    public void AMailIsTakenOnce()
    {
        int stone = GStoneConfig.getGDic().First().id;
        EmailSystemUtils.addEmail(new CleMailResponseDataData
        {
            data =
            [
                new EmailItem
                {
                    // The attachment with -5 must be ignored: counted in, it would leave the
                    // player with fewer than the 3 scrolls expected.
                    id = 900, expire_time = now / 1000 + 600,
                    attachment = [new() { configId = "60001", count = 3, resType = 1 }, new() { configId = stone.ToString(), count = 2, resType = 3 }, new() { configId = "60001", count = -5, resType = 1 }],
                },
                new EmailItem { id = 901, is_top = 1 },
                new EmailItem { id = 902, is_top = 1 },
            ],
        });
        for (int i = 0; i < 2; i++)
            EventGetEmailRewardData.create(900).dispatch();
        Assert.Equal((3, 2), (ResUtils.getCount(EnumResId.scroll), save.bag.stoneDict.count));
        // Of two mails marked as top the one with the higher id is shown.
        Assert.Equal((902, 902), (save.email.topEmailItem!.id, save.email.maxId.v));
        // One minute past the ten that the mail was given.
        game.pass(TimeSpan.FromMinutes(11));
        Assert.DoesNotContain(EmailSystemUtils.getAllEmails(), mail => mail.id == 900);
        // Hidden at first: the clock may have been ahead.
        Assert.True(save.email.emailMap.contains(900));
        game.pass(TimeSpan.FromDays(31));
        // The list is asked for again before looking into the map, where a claimed mail this long
        // expired must no longer be.
        EmailSystemUtils.getAllEmails();
        Assert.False(save.email.emailMap.contains(900));
    }

    /// <summary>Whatever the clock says, and whatever mail comes after it.</summary>
    [Fact]
    public void WhatWaitsInAMailIsNeverLost()
    {
        EmailItemAttachment[] gift = [new() { configId = "60001", count = 3, resType = 1 }];
        // The new ids are counted from here, so they lie above those of any mail received earlier.
        int before = save.email.maxId;
        EmailSystemUtils.addEmail(new CleMailResponseDataData
        {
            data =
            [
                new EmailItem { id = before + 1, expire_time = now / 1000 + 600, attachment = gift },
                new EmailItem { id = before + 3, is_top = 1, attachment = gift },
                new EmailItem { id = before + 4, is_top = 1 },
                new EmailItem { id = before + 2, is_top = 1, attachment = gift },
            ],
        });
        long clock = save.user.timeData.curServerTime;
        save.user.timeData.curServerTime += 2 * 365 * TimeUtils.dayTime;
        // Two years ahead, the mail with an expiry time is out of date and of the top ones only
        // the newest is listed, though the others still hold gifts.
        Assert.Equal([before + 4], EmailSystemUtils.getAllEmails().Where(mail => mail.id > before).Select(mail => mail.id));
        save.user.timeData.curServerTime = clock;
        // With the clock set back all four are there again, so listing them under the wrong time
        // has deleted nothing. They come highest id first, although the second one arrived last.
        Assert.Equal([before + 4, before + 3, before + 2, before + 1], EmailSystemUtils.getAllEmails().Where(mail => mail.id > before).Select(mail => mail.id));
    }

    [Fact]
    public void AGiftCodeGrantsOnce()
    {
        // TEA holds only a resource the game knows; LATER adds an item that has no row yet.
        File.WriteAllText(Path.Combine(game.serviceFolder, "gifts.json"), """{"codes":{"TEA":[{"resType":1,"configId":"60001","count":4}],"LATER":[{"resType":1,"configId":"60001","count":4},{"resType":2,"configId":"7998","count":1}]}}""");
        Assert.Equal("", redeem("TEA"));
        Assert.Equal((4, true), (ResUtils.getCount(EnumResId.scroll), UserSystemUtils.alreadyGetReceivePack("TEA")));
        // Case, spaces, a tab and even a wide space don't make a new code. These are answered like
        // the first time, but the final count of 4 scrolls shows that nothing more was given.
        foreach (string again in (string[])["tea", " TEA", "\tT ea\u3000"])
            Assert.Equal("", redeem(again));
        Assert.True(UserSystemUtils.alreadyGetReceivePack(" tea"));
        save.user.receivePackList.clear();
        // As an older game has kept it.
        save.user.receivePackList.add("Tea ");
        Assert.Equal("", redeem("TEA"));
        Assert.NotEqual("", redeem("COFFEE"));
        // Not all that is in it is known yet, so it isn't used up.
        Assert.NotEqual("", redeem("LATER"));
        Assert.False(UserSystemUtils.alreadyGetReceivePack("LATER"));
        // LATER held 4 scrolls the game does know. They are held back as well, since the code
        // stays open and would otherwise give them again.
        Assert.Equal(4, ResUtils.getCount(EnumResId.scroll));

        string redeem(string code)
        {
            string? error = null;
            var evt = EventReceivePackRequestData.create(code);
            evt.dispatch(() => error = evt.errorInfo);
            // The answer needn't be there when dispatch returns, so the game runs on for a second
            // before it is read; without an answer the result is null.
            game.pass(TimeSpan.FromSeconds(1));
            return error!;
        }
    }
}
