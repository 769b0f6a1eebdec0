using System.Globalization;
using TarloEngine;

namespace TarloPlugin;

/// <summary>Opens the community's page, and knows how many notices wait there.</summary>
public sealed class CommunityPagePlugin(ICommunityService service) : IGameMomentSDK
{
    private const int _noticeCountEvent = 20000;
    private const int _askEvery = 60_000;

    private int noticeCount;
    private int _timer = -1;

    public CommunityPagePlugin() : this(new HomePage()) { }

    public void initSDK()
    {
        service.start(onCommunityEvent);
        if (_timer == -1)
            _timer = TimeDriver.instance.setInterval(_ => service.fetchNotifications(), _askEvery);
    }

    private void onCommunityEvent(int code, string message)
    {
        if (code == _noticeCountEvent && int.TryParse(message, CultureInfo.InvariantCulture, out int count))
            noticeCount = count;
    }

    public void openMoment()
    {
        noticeCount = 0;
        service.openPage();
    }

    public int momentCount() => noticeCount;
}
