namespace TarloSystem;

// The one way by which the game grants anything.
public static partial class UserSystemUtils
{
    public static RewardData createRes(int resId, int count) => new() { resID = resId, count = count, rewardType = EnumRewardType.res };

    /// <summary>A reward from table values: [kind, id, count].</summary>
    public static RewardData createReward(int rewardType, int resId, int count) => new() { resID = resId, count = count, rewardType = rewardType };

    /// <param name="type">Where it comes from: one of <see cref="EnumSendRewardType"/>, or 0 when no screen cares.</param>
    /// <returns>Something was given. Whoever marks a reward as taken asks for that first: what fails today waits for another try.</returns>
    public static bool sendReward(SList<RewardData> rewards, int type = 0)
    {
        bool isGiven = false;
        EventSendRewardData evt = EventSendRewardData.create(rewards, type);
        evt.sysHandleOver = () => isGiven = evt.resultList is { } got && !got.isEmpty();
        evt.dispatch();
        return isGiven;
    }

    public static bool sendReward(RewardData reward, int type = 0)
    {
        var rewards = new SList<RewardData>();
        rewards.add(reward);
        return sendReward(rewards, type);
    }

    /// <summary>Grants a list and answers what the player got: an item turns into what lay in it.</summary>
    public static SList<RewardData> onSendReward(SList<RewardData>? rewards)
    {
        var granting = new RewardGranting();
        if (rewards != null)
            foreach (RewardData reward in rewards)
                // One that fails takes none of the others with it.
                Guard.run(granting.grant, reward);
        return granting.finish();
    }

    /// <summary>Joins resources of one kind into the first entry of that kind.</summary>
    public static SList<RewardData> formatRewardList(SList<RewardData> rewards)
    {
        var result = new SList<RewardData>();
        var firsts = new IntObjectMap<RewardData>();
        foreach (RewardData reward in rewards)
        {
            if (reward.rewardType == EnumRewardType.res)
            {
                if (firsts.get(reward.resID) is { } first)
                {
                    first.count.grow(reward.count);
                    continue;
                }
                firsts.put(reward.resID, reward);
            }
            result.add(reward);
        }
        return result;
    }
}
