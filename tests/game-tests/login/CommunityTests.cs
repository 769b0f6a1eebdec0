using TarloPlugin;

namespace Tarlo.Tests;

public sealed class CommunityTests : GameTest
{
    private sealed class Service : ICommunityService
    {
        public Action<int, string> tell = null!;
        public int asked, opened;

        public void start(Action<int, string> onEvent) => tell = onEvent;
        public void fetchNotifications() => asked++;
        public void openPage() => opened++;
    }

    [Fact]
    public void NoticesAreAskedForEachMinuteAndReadWithThePage()
    {
        var service = new Service();
        var community = new CommunityPagePlugin(service);
        community.initSDK();
        // A login that begins anew starts the services once more.
        community.initSDK();
        _game.host.run(121_000);
        Assert.Equal(2, service.asked);
        service.tell(20000, "3");
        service.tell(20001, "5");
        service.tell(20000, "many");
        Assert.Equal(3, community.momentCount());
        community.openMoment();
        Assert.Equal((1, 0), (service.opened, community.momentCount()));
        Assert.Empty(_game.errors);
    }
}
