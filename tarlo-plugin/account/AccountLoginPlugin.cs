using Tarlo.Host;
using TarloEngine;

namespace TarloPlugin;

/// <summary>Logs the data folder's person in, after asking.</summary>
public sealed class AccountLoginPlugin : ILoginSDK
{
    private const int _cancelled = 80002;
    private const int _failed = -1;
    private const string _loggedInKey = "accountLogin";

    public void initSDK() { }

    public void login(Action<LoginResultData> callback)
    {
        Ctrl.log("[AccountLoginPlugin.login] 开始登录");
        LauncherDialog.show("登录本机账号？", "", "登录", "取消", () => callback(enter()), () =>
        {
            logServiceError(_cancelled, "登录取消");
            Ctrl.log("登录取消");
            callback(new LoginResultData { result = new ResultData(_cancelled, "登录取消") });
        });
    }

    private static LoginResultData enter()
    {
        try
        {
            LocalAccount account = LocalAccount.load();
            Machine.current.preferences.setInt(_loggedInKey, 1);
            // Not the account itself: whoever has its id has its save.
            Ctrl.log("[AccountLoginPlugin.login] 登录成功 " + account.name);
            return new LoginResultData
            {
                result = new ResultData(ResultData.OK),
                nativeUser = new NativeUser { openID = account.openId, name = account.name, avator = "", accessToken = Guid.NewGuid().ToString("N") },
            };
        }
        catch (Exception e)
        {
            Ctrl.errorLog("[AccountLoginPlugin.login] 登录失败", e);
            return new LoginResultData { result = new ResultData(_failed, e.Message) };
        }
    }

    private static void logServiceError(int code, string message) => Ctrl.log($"encounter exception:{code} message:{message}");

    public void isLogin(Action<bool> callback)
    {
        bool isLoggedIn = Machine.current.preferences.getInt(_loggedInKey) == 1;
        Ctrl.print(isLoggedIn ? "已登录" : "当前未登录");
        callback(isLoggedIn);
    }

    public void logOut(Action<ResultData> callback)
    {
        Machine.current.preferences.delete(_loggedInKey);
        callback(new ResultData(ResultData.OK, "退出登陆"));
    }
}
