using System.Globalization;
using TarloEngine;

namespace TarloPlugin;

/// <summary>The game's device id and statistics.</summary>
public sealed class GameSDKAdapter : IGameSDK
{
    public void initSDK(string appid, string channel, Dictionary<string, string> args) => GameSDK.initSDK(appid, channel, args);
    public string getDeviceID() => GameSDK.nativeSDK.getDeviceID();
    public bool isRootDevice() => false;
    public void sendEvent(string name, Dictionary<string, string>? attributes) => GameSDK.sendEvent(name, attributes);

    public void statRegister(string userId) => GameSDK.sendEvent("register", new() { ["userId"] = userId });
    public void statLogin(string userId) => GameSDK.sendEvent("login", new() { ["userId"] = userId });
    public void statCreateRole(string userId, string roleName) => GameSDK.sendEvent("createRole", new() { ["userId"] = userId, ["role"] = roleName });

    public void statSubmitPayment(string userId, string orderId, string item, int amount) => GameSDK.sendEvent("submitPayment", new()
    {
        ["userId"] = userId, ["orderId"] = orderId, ["item"] = item, ["amount"] = amount.ToString(CultureInfo.InvariantCulture),
    });

    public void statAdStart(string userId, string adType, string adName) => sendAdvert("adStart", userId, adType, adName, "");
    public void statAdFinish(string userId, string adType, string adName) => sendAdvert("adFinish", userId, adType, adName, "");
    public void statAdFail(string userId, string adType, string adName, string detail) => sendAdvert("adFail", userId, adType, adName, detail);

    private static void sendAdvert(string name, string userId, string adType, string adName, string detail)
    {
        Dictionary<string, string> attributes = new() { ["userId"] = userId, ["adType"] = adType, ["adName"] = adName };
        if (detail.Length > 0)
            attributes["detail"] = detail;
        GameSDK.sendEvent(name, attributes);
    }
}
