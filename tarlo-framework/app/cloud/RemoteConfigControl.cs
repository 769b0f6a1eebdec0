namespace TarloEngine;

/// <summary>Switches that come from the cloud service: real-name checks, and which version a store is reviewing. Without an answer the defaults hold.</summary>
public class RemoteConfigControl
{
    private ResponseGameConfigData _config = new();

    public virtual void init() { }
    public virtual void dispose() { }
    public virtual void onUpdate(int delay) { }

    /// <summary>The last answer, if it is of that type.</summary>
    public T? config<T>() where T : ResponseGameConfigData => _config as T;

    public virtual void requestRemoteConfig(Action complete, Action<string?> error) => initRemoteConfig<ResponseGameConfigData>(complete, error);

    protected void initRemoteConfig<T>(Action complete, Action<string?> error) where T : ResponseGameConfigData =>
        CLHttpServerRequest.requestGetGameConfigData<T>(reply =>
        {
            // A service may know neither channels nor reviews.
            reply.channelArr ??= "";
            reply.auditVersionDict ??= new();
            _config = reply;
            complete();
        }, error);

    /// <summary>This build is under review on its channel.</summary>
    public bool isAuditing() => _config.auditVersionDict.get(LocalSetting.channel) == LocalSetting.config.gameVersion;
}
