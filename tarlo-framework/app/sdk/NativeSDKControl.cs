using System.Reflection;
using Tarlo.Host;

namespace TarloEngine;

/// <summary>Forwards the game's calls to the platform's services, which the plug-in module supplies. Answers come on the main thread.</summary>
public class NativeSDKControl
{
    private const int _notInited = -1000;
    private const string _noLogin = "[NativeDSKControl.logOut] _loginSDK 为初始化";

    private static readonly ResultData _notInitedResult = new(_notInited, "SDK未初始化");

    private readonly Dictionary<string, string> _cacheDict = new(20);
    private IGameSDK? _gameSDK;
    private ILoginSDK? _loginSDK;
    private IGameMomentSDK? _gameMomentSDK;

    /// <summary>Finds the services in the plug-in module.</summary>
    public void init()
    {
        if (!TarloSetting.openTarloSDK)
        {
            Ctrl.print("未使用 tarlo sdk ，开启需设置 TarloSetting.openTarloSDK = true;");
            return;
        }
        Assembly? plugin = AssemblyControl.pluginAssembly;
        _gameSDK = find<IGameSDK>(plugin, "[NativeSDKControl] 未配置 GameSDK ");
        _loginSDK = find<ILoginSDK>(plugin, "[NativeSDKControl] 未配置 LoginSDK ");
        _gameMomentSDK = find<IGameMomentSDK>(plugin, "[NativeSDKControl] 未配置 GameMomentSD ");
        BIControl.addHandleDataFunc(onHandleBIData);
    }

    private static T? find<T>(Assembly? plugin, string missing) where T : class
    {
        T[] found = plugin == null ? [] : AssemblyControl.getTargetInterfaceType<T>(plugin)!;
        if (found.Length == 0)
            Ctrl.warnLog(missing);
        else if (found.Length > 1)
            Ctrl.errorLog("[NativeSDKControl] 错误 配置了多个sdk");
        return found.Length == 1 ? found[0] : null;
    }

    public void initSDK(string appid, string channel, Dictionary<string, string> args)
    {
        if (_gameSDK == null)
            return;
        _gameSDK.initSDK(appid, channel, args);
        if (_loginSDK == null)
            Ctrl.errorLog("[NativeDSKControl.initSDK] _loginSDK 未初始化");
        _loginSDK?.initSDK();
        if (_gameMomentSDK == null)
            Ctrl.errorLog("[NativeDSKControl.initSDK] _gameMomentSDK 未初始化");
        _gameMomentSDK?.initSDK();
    }

    public string getDeviceID() => _gameSDK?.getDeviceID() ?? Machine.current.device.value;
    public bool isRootDevice() => _gameSDK?.isRootDevice() ?? false;

    // ---- statistics ----

    private void onHandleBIData(BaseBIDynamicData data, Action<string>? completeFunc, Action<string?>? errorFunc)
    {
        if (_gameSDK != null)
        {
            _cacheDict.Clear();
            data.onSetParams(_cacheDict);
            _gameSDK.sendEvent(data.logKey, _cacheDict);
            completeFunc?.Invoke("ok");
        }
        else if (errorFunc != null)
        {
            errorFunc("为配置 GameSDK");
            Ctrl.warnLog("[NativeSDKControl] 没有配置 GameSDK");
        }
    }

    public void sendEvent(string name, Dictionary<string, string>? attributes) => _gameSDK?.sendEvent(name, attributes);
    public void statRegister(string userId) => _gameSDK?.statRegister(userId);
    public void statLogin(string userId) => _gameSDK?.statLogin(userId);
    public void statCreateRole(string userId, string roleName) => _gameSDK?.statCreateRole(userId, roleName);
    public void statSubmitPayment(string userId, string orderId, string item, int amount) => _gameSDK?.statSubmitPayment(userId, orderId, item, amount);
    public void statFinishPayment(string userId, string orderId, string item, int amount) => _gameSDK?.statSubmitPayment(userId, orderId, item, amount);
    public void statAdStart(string userId, string adType, string adName) => _gameSDK?.statAdStart(userId, adType, adName);
    public void statAdFinish(string userId, string adType, string adName) => _gameSDK?.statAdFinish(userId, adType, adName);
    public void statAdFail(string userId, string adType, string adName, string detail) => _gameSDK?.statAdFail(userId, adType, adName, detail);

    // ---- community page ----

    public void openMoment()
    {
        if (_gameMomentSDK == null)
            Ctrl.errorLog("[NativeDSKControl.openMoment] _gameMomentSDK 未初始化");
        else
            _gameMomentSDK.openMoment();
    }

    public int momentCount()
    {
        if (_gameMomentSDK != null)
            return _gameMomentSDK.momentCount();
        Ctrl.errorLog("[NativeDSKControl.momentCount] _gameMomentSDK 未初始化");
        return 0;
    }

    // ---- account ----

    public void login(Action<LoginResultData> callback)
    {
        if (_loginSDK == null)
        {
            Ctrl.errorLog(_noLogin);
            callback(new LoginResultData { result = _notInitedResult });
        }
        else
            _loginSDK.login(result => ThreadControl.addMainFunc(() => callback(result)));
    }

    public void logOut(Action<ResultData> callback)
    {
        if (_loginSDK == null)
        {
            Ctrl.errorLog(_noLogin);
            callback(_notInitedResult);
        }
        else
            _loginSDK.logOut(result => ThreadControl.addMainFunc(() => callback(result)));
    }

    public void isLogin(Action<bool> callback)
    {
        if (_loginSDK == null)
        {
            Ctrl.errorLog(_noLogin);
            callback(false);
        }
        else
            _loginSDK.isLogin(result => ThreadControl.addMainFunc(() => callback(result)));
    }

    public void dispose() => _gameSDK = null;
}
