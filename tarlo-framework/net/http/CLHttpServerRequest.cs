using System.Security.Cryptography;
using System.Text;
using Tarlo.Host;

namespace TarloEngine;

/// <summary>A signed request to the game's cloud service. Each ends in one of the caller's two calls.</summary>
public partial class CLHttpServerRequest : TextHttpRequest
{
    private const int _clientKind = 8;

    private readonly string _path;
    private readonly string _uuid;

    private CLHttpServerRequest(string path, string uuid, string body, Action<string>? completeFunc, Action<string?>? errorFunc)
    {
        _path = path;
        _uuid = uuid;
        _body = body;
        _completeFunc = completeFunc;
        _errorFunc = errorFunc;
        // Friends may meet elsewhere than where this game has its other services.
        _url = (path == proto_duel && MainC.mainApp.serviceAddress is { } meeting ? meeting : LocalSetting.config.serverHttpURL) + path;
        _method = HttpMethodType.Post;
    }

    /// <summary>Who the service takes this player for: the bound account, else the save.</summary>
    private static string currentIdentity
    {
        get
        {
            PlayerBaseSaveData? data = GameC.player.getData();
            return data?.syncData.nativeUser is { openID.Length: > 0 } user ? user.openID : data?.saveUuid ?? "";
        }
    }

    private static string saveIdentity => GameC.player.getData()?.saveUuid ?? "";

    /// <summary>Duels may lead through a friend's game and a foreign network: who hears this one can open nothing else with it. The same save may play in two places.</summary>
    private static string duelIdentity => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"duel {saveIdentity} {Machine.current.facts.machineNumber} {Machine.current.folders.data}")))[..32];

    public static void request<T>(string path, T data, Action<string>? completeFunc, Action<string?>? errorFunc) where T : CLBaseRequestData =>
        request(path, currentIdentity, data, completeFunc, errorFunc);

    /// <summary>Answers the request; null for one that couldn't be written and has failed already.</summary>
    public static BaseHttpRequest? request<T>(string path, string identity, T data, Action<string>? completeFunc, Action<string?>? errorFunc) where T : CLBaseRequestData
    {
        data.ut = _clientKind;
        data.appid = LocalSetting.config.serverAppId;
        string body;
        try
        {
            body = Json.toText(data);
        }
        catch (Exception e)
        {
            Ctrl.errorLog("proto_request:" + path, e);
            errorFunc?.Invoke(e.Message);
            return null;
        }
        var request = new CLHttpServerRequest(path, identity, body, completeFunc, errorFunc);
        request.send();
        return request;
    }

    protected override Dictionary<string, string> getHeader() => new()
    {
        ["Content-Type"] = "text/json",
        [CloudHeader.NAME] = genReqHeader(_uuid, _body!),
        ["x-version"] = LocalSetting.config.gameVersion,
    };

    /// <summary>Identity and time, signed over the body and enciphered.</summary>
    public static string genReqHeader(string identity, string body)
    {
        Facts facts = Machine.current.facts;
        var header = new CloudHeader
        {
            uid = identity,
            did = GameC.nativeSdk.getDeviceID(),
            // The service refuses other times than its own, whatever this machine's clock says.
            ts = DateControl.getServerTimeSeconds().ToString(),
            rd = Guid.NewGuid().ToString("N")[..8],
            model = facts.deviceName + "_" + facts.deviceModel,
            ver = LocalSetting.config.gameVersion,
        };
        header.sig = header.signatureOf(body, LocalSetting.config.keys.sign);
        return XXTEA.EncryptToBase64String(Json.toText(header), CloudHeader.genKey(LocalSetting.config.keys.header));
    }

    protected override void onComplete()
    {
        if (_completeFunc == null)
            return;
        try
        {
            CLBaseResponseData? reply = Json.read<CLBaseResponseData>(_answer);
            if (reply!.code != 0)
                onError("code:" + reply.code + " msg:" + reply.message);
            else
                _completeFunc(_answer);
        }
        catch (Exception e)
        {
            // The reply itself may hold personal data and stays out of the log.
            Ctrl.errorLog(e.Message, "[CLHttpServerRequest] " + _path + " length:" + _answer.Length + "\n" + e.StackTrace);
            onError(e.Message);
        }
    }
}
