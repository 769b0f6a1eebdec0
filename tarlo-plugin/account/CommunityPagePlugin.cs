using Tarlo.Host;
using TarloEngine;

namespace TarloPlugin;

/// <summary>The game's page in the browser; it has no notices.</summary>
public sealed class CommunityPagePlugin : IGameMomentSDK
{
    public void initSDK() { }

    public void openMoment()
    {
        if (LocalSetting.config.channelGameUrl.Length > 0)
            Machine.current.openUrl(LocalSetting.config.channelGameUrl);
    }

    public int momentCount() => 0;
}
