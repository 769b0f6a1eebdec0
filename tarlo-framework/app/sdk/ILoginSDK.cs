namespace TarloEngine;

/// <summary>The account service. Its answers may come on any thread.</summary>
public interface ILoginSDK
{
    void initSDK();
    void login(Action<LoginResultData> callback);
    void isLogin(Action<bool> callback);
    void logOut(Action<ResultData> callback);
}
