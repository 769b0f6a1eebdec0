using Tarlo.Host;
using TarloEngine;

namespace TarloPlugin;

/// <summary>A service with a page for the game's community.</summary>
public interface ICommunityService
{
    /// <summary>Starts the service, which tells its events with a code and a message.</summary>
    void start(Action<int, string> onEvent);

    /// <summary>Asks for new notices; an event tells their count.</summary>
    void fetchNotifications();

    void openPage();
}

/// <summary>The game's page in the browser. It has no notices.</summary>
public sealed class HomePage : ICommunityService
{
    public void start(Action<int, string> onEvent) { }
    public void fetchNotifications() { }

    public void openPage()
    {
        if (LocalSetting.config.channelGameUrl.Length > 0)
            Machine.current.openUrl(LocalSetting.config.channelGameUrl);
    }
}
