namespace TarloEngine;

/// <summary>The platform's own side of the game: device id and statistics.</summary>
public interface IGameSDK
{
    void initSDK(string appid, string channel, Dictionary<string, string> args);
    string getDeviceID();
    bool isRootDevice();
    void sendEvent(string name, Dictionary<string, string>? attributes);
    void statRegister(string userId);
    void statLogin(string userId);
    void statCreateRole(string userId, string roleName);
    void statSubmitPayment(string userId, string orderId, string item, int amount);
    void statAdStart(string userId, string adType, string adName);
    void statAdFinish(string userId, string adType, string adName);
    void statAdFail(string userId, string adType, string adName, string detail);
}
