using Tarlo.Host;

namespace TarloPlugin;

/// <summary>A desktop has no service for events: they go nowhere.</summary>
public sealed class DefaultSDK : NativeSDK
{
    public void initSDK(string appid, string channel, Dictionary<string, string> args) { }

    public string getDeviceID() => Machine.current.device.value;

    public void sendAliEvent(string name, Dictionary<string, string> attributes) { }
}
