using TarloData;

namespace Tarlo.Tests;

public sealed class EventLifeTests : IDisposable
{
    private readonly Stages _stages = new();
    private readonly List<string> _order = [];

    public void Dispose() => _stages.Dispose();

    private void listen(int id, string name)
    {
        GameC.sys.addListener(id, () => _order.Add(name + " rules"));
        GameC.scene.addListener(id, () => _order.Add(name + " scene"));
        GameC.fgui.addListener(id, () => _order.Add(name + " screens"));
    }

    [Fact]
    public void an_event_raised_by_a_handler_is_over_before_the_handler_goes_on()
    {
        GameC.sys.addListener(EnumSysEvent.sendReward, evt =>
        {
            _order.Add("reward arrives");
            EventUpdateCurrencyData.create(new ResData(10001, 5, 0)).dispatch(() => _order.Add("currency sender"));
            ((EventSendRewardData)evt).resultList = new SList<RewardData>();
            _order.Add("reward granted");
        });
        listen(EnumSysEvent.updateCurrency, "currency");
        GameC.scene.addListener(EnumSysEvent.sendReward, () => _order.Add("reward scene"));
        GameC.fgui.addListener(EnumSysEvent.sendReward, evt => _order.Add("reward screens: " + ((EventSendRewardData)evt).resultList!.size()));

        var reward = EventSendRewardData.create(new SList<RewardData>(), EnumSendRewardType.shop);
        reward.dispatch(() => _order.Add("reward sender"));
        Assert.Equal(["reward arrives", "currency rules", "currency scene", "currency screens", "currency sender", "reward granted", "reward scene", "reward screens: 0", "reward sender"], _order);

        Assert.Same(reward, EventSendRewardData.create());
        Assert.Equal((null, null, 0), (reward.rewardList, reward.resultList, reward.type));
    }

    [Fact]
    public void an_answer_can_still_be_read_when_the_dispatch_is_over()
    {
        var blessings = new SList<AdventureBlessingData>();
        GameC.sys.addListener(EnumSysEvent.refreshBlessing, evt => ((EventRefreshBlessingData)evt).result = blessings);
        var evt = EventRefreshBlessingData.create(2);
        evt.dispatch();
        Assert.Same(blessings, evt.result);
    }

    [Fact]
    public void an_event_that_has_a_completion_takes_no_second_one()
    {
        var evt = EventNewdayData.create();
        evt.asyncFinishCall = () => _order.Add("first");
        evt.dispatch(() => _order.Add("second"));
        Assert.Equal("[BaseSystemEvt.dispatch] 事件完成回调已经存在", Assert.Single(_stages.log.errors));
        _stages.log.lines.Clear();
        Assert.NotSame(evt, EventNewdayData.create());
        evt.dispatch();
        Assert.Equal(["first"], _order);
    }
}
