namespace TarloGame;

/// <summary>The game's remote switches.</summary>
public class GResponseGameConfigData : ResponseGameConfigData;

public class GRemoteConfigControl : RemoteConfigControl
{
    public override void requestRemoteConfig(Action complete, Action<string?> error) => initRemoteConfig<GResponseGameConfigData>(complete, error);
}
