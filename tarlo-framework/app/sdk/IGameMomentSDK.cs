namespace TarloEngine;

/// <summary>The community page.</summary>
public interface IGameMomentSDK
{
    void initSDK();
    void openMoment();

    /// <summary>How many new notices wait there.</summary>
    int momentCount();
}
