namespace TarloPlugin;

/// <summary>Where the game's events go.</summary>
public interface NativeSDK
{
    void initSDK(string appid, string channel, Dictionary<string, string> args);
    string getDeviceID();
    void sendAliEvent(string name, Dictionary<string, string> attributes);
}
