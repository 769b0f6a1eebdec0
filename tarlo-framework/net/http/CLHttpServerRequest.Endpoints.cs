/*
 * Gives each service call a typed method: it fills a request record, and ask posts it under an
 * identity and turns the JSON answer into a reply record for the complete callback. Account
 * lookups without a given identity and archive codes use saveIdentity, duels use duelIdentity, and
 * the other posts here use currentIdentity. Some methods chain several calls, passing the later
 * one as the callback of the earlier, so order and undoing live in the callbacks. requestLoad
 * stands apart: it fetches a plain address by GET and skips the JSON step.
 */
namespace TarloEngine;

// One method for each thing that the service answers.
public partial class CLHttpServerRequest
{
    /// <summary>Milliseconds. Whoever waits at a duel asks again soon: long before the service gives a silent player's place up.</summary>
    private const int _duelTimeOut = 5000;

    /// <summary>
    /// The "!" only quiets the compiler: if the JSON reads as null, complete receives null, so a
    /// callback that opens the reply must allow for it.
    /// </summary>
    private static BaseHttpRequest? ask<TRequest, TReply>(string path, string identity, TRequest data, Action<TReply> complete, Action<string?> error)
        where TRequest : CLBaseRequestData where TReply : class =>
        request(path, identity, data, text => complete(Json.read<TReply>(text)!), error);

    /// <summary>
    /// T is taken from the callback, so a caller can read the configuration into a class derived
    /// from ResponseGameConfigData.
    /// </summary>
    public static void requestGetGameConfigData<T>(Action<T> complete, Action<string?> error) where T : ResponseGameConfigData =>
        ask(proto_game_config, currentIdentity, new CLGameConfigRequestData(), complete, error);

    // ---- what the service keeps of an account ----

    public static void requestGetUserData<T>(Action<UserSyncData<T>?> complete, Action<string?> error) => requestGetUserData(saveIdentity, complete, error);

    /// <summary>
    /// Hands on only the data part; complete gets null both when there is no reply and when the
    /// reply has no data.
    /// </summary>
    public static void requestGetUserData<T>(string identity, Action<UserSyncData<T>?> complete, Action<string?> error) =>
        ask<CLBaseRequestData, ResponseDataUserData<T>>(proto_get_user_info, identity, new CLBaseRequestData(), reply => complete(reply?.data), error);

    /// <summary>Tells the service who this save belongs to and where its copies lie.</summary>
    public static void requestPutUserData<T>(Action<CLBaseResponseData> complete, Action<string?> error) where T : class
    {
        // Needs a loaded save, as data is used without a null check. In requestUploadWithDes,
        // requestUpload has already made sure of one.
        PlayerBaseSaveData data = GameC.player.getData()!;
        // The summary is cast with "as", so a T that doesn't fit what getArchiveInfo returns sends
        // null instead of throwing.
        requestPutUserData(currentIdentity, new UserSyncData<T>
        {
            userInfo = data.syncData.nativeUser,
            archivePlayerUrls = data.syncData.archivePlayerUrls,
            archiveInfo = GameC.player.getArchiveInfo() as T,
            saveUuid = data.saveUuid,
        }, complete, error);
    }

    public static void requestPutUserData<T>(string identity, UserSyncData<T> userData, Action<CLBaseResponseData> complete, Action<string?> error) =>
        ask(proto_put_user_info, identity, new CLUserDataRequestData<T> { data = userData }, complete, error);

    // ---- the save ----

    public static void requestUpload(Action<SaveResponseData> complete, Action<string?> error, bool force = false)
    {
        // Without a save nothing is sent, and error runs before this method returns.
        if (GameC.player.getData() is not { } data)
        {
            Ctrl.errorLog("CLHttpServerRequest.cloudSave", "存档错误");
            error("本地存档不存在");
            return;
        }
        // The path depends only on player and save: player 7 with the uuid "ab" gives
        // "archive/7/ab.dat", the same at each upload of that save.
        ask(proto_upload, currentIdentity, new CLUploadRequestData
        {
            path = "archive/" + GameC.main.getPlayerID() + "/" + data.saveUuid + ".dat",
            body = GameC.offline.getBase64SaveData(),
            force = force ? 1 : 0,
        }, complete, error);
    }

    /// <summary>Uploads the save and then tells the service about it. After a failure the save holds the same time and address as before.</summary>
    public static void requestUploadWithDes<T>(Action<CLBaseResponseData> complete, Action<string?> error) where T : class
    {
        // With no save, sync is null; requestUpload then fails at once and calls fail, which is
        // why fail checks for null again.
        SyncData? sync = GameC.player.getData()?.syncData;
        long oldTime = sync?.lastSaveUploadTime ?? 0;
        // Stamped before requestUpload takes the save's image; oldTime is kept so that fail can
        // put it back.
        if (sync != null)
            sync.lastSaveUploadTime = DateControl.getServerTimeMillis();
        requestUpload(reply =>
        {
            int playerId = (int)GameC.main.getPlayerID();
            // The new address must be in the map before requestPutUserData, which sends that map.
            // "sync!" holds because requestUpload goes on only when there is a save.
            string? oldUrl = sync!.archivePlayerUrls.get(playerId);
            sync.archivePlayerUrls.put(playerId, reply.url!);
            requestPutUserData<T>(complete, text =>
            {
                // A player without an earlier address gets the entry removed, not set to null, so
                // the map is as it was. Then fail restores the time; a failed upload needs only
                // that second step.
                if (oldUrl == null)
                    sync.archivePlayerUrls.remove(playerId);
                else
                    sync.archivePlayerUrls.put(playerId, oldUrl);
                fail(text);
            });
        }, fail);

        void fail(string? text)
        {
            if (sync != null)
                sync.lastSaveUploadTime = oldTime;
            error(text);
        }
    }

    /// <summary>Fetches an uploaded save.</summary>
    public static void requestLoad(string url, Action<CLLoadResponceData> complete, Action<string?> error) =>
        SimpleHttpRequest.httpRequest(url, HttpMethodType.Get, null, text =>
        {
            // An empty answer counts as a failure, so complete always gets a text, which is passed
            // on undecoded.
            if (string.IsNullOrEmpty(text))
            {
                Ctrl.errorLog("cloudSave", "存档获取失败");
                error("存档获取失败");
            }
            else
                complete(new CLLoadResponceData { saveStr = text });
        }, error);

    // ---- mail and gift codes ----

    public static void requestEmail(int lastId, Action<CleMailResponseDataData> complete, Action<string?> error) => requestEmail(new CLEmailRequestData
    {
        eid = lastId,
        platform = SystemControl.os,
        channel = LocalSetting.channel,
        version = LocalSetting.config.gameVersion,
    }, complete, error);

    public static void requestEmail(CLEmailRequestData data, Action<CleMailResponseDataData> complete, Action<string?> error) =>
        ask(proto_email, currentIdentity, data, complete, error);

    public static void requestReceivePack(string code, Action<CLReceivePackResponseDataData> complete, Action<string?> error) =>
        ask<CLReceivePackRequestData, CLReceivePackResponseDataData>(proto_receivePack, currentIdentity, new CLReceivePackRequestData { code = code }, reply =>
        {
            // Missing data becomes "", which decrypts to "". The key text is the number's digits
            // written twice and cut to 16 characters: 12345 gives "1234512345". A text enciphered
            // with another key throws here, before complete is reached.
            string contents = XXTEA.DecryptBase64StringToString(reply.data ?? "", CloudHeader.genKey(LocalSetting.config.keys.header));
            // Filled in before complete runs, and never null: contents that read as null become an
            // empty array.
            reply.receivePackDatas = Json.read<ReceivePackData[]>(contents) ?? [];
            complete(reply);
        }, error);

    // ---- real name ----

    public static void requestRealName(string name, string card, Action<CLRealNameResponseData> complete, Action<string?> error) =>
        ask(proto_realName, currentIdentity, new CLRealNameRequestData { name = name, card = card }, complete, error);

    /// <summary>
    /// Sends neither name nor card; the identity alone tells whose state is wanted.
    /// </summary>
    public static void requestRealNameState(Action<CLRealNameResponseData> complete, Action<string?> error) =>
        ask(proto_idStatus, currentIdentity, new CLBaseRequestData(), complete, error);

    public static void requestAntiAddict(string pi, Action<CLAntiAddictResponseData> complete, Action<string?> error) =>
        ask(proto_antiAddict, currentIdentity, new CLAntiAddictRequestData { pi = pi }, complete, error);

    // ---- archive codes ----

    public static void requestCheckArchiveData(string code, Action<ResponseDataCheckArchiveData> complete, Action<string?> error) =>
        ask(proto_check_archive, saveIdentity, new CLCheckArchiveDataRequestData { archiveCode = code }, complete, error);

    /// <summary>
    /// Uses the same record as the check. requestArchiveData calls this once the check has
    /// completed and then hands its caller the check's reply, not this one; a failure in either
    /// step goes to the same error callback.
    /// </summary>
    public static void requestSubmitArchiveData(string code, Action<ResponseDataSubmitArchiveData> complete, Action<string?> error) =>
        ask(proto_submit_archive, saveIdentity, new CLCheckArchiveDataRequestData { archiveCode = code }, complete, error);

    /// <summary>Checks a code, then hands it in.</summary>
    public static void requestArchiveData(string code, Action<ResponseDataCheckArchiveData> complete, Action<string?> error) =>
        requestCheckArchiveData(code, checkReply => requestSubmitArchiveData(code, _ => complete(checkReply), error), error);

    // ---- duels ----

    public static BaseHttpRequest? requestDuel(CLDuelRequestData data, Action<CLDuelResponseData> complete, Action<string?> error)
    {
        BaseHttpRequest? request = ask(proto_duel, duelIdentity, data, complete, error);
        // Replaces the default of 30000 that the request was created with. When ask gives null
        // there is nothing to shorten, and the caller gets that null.
        request?.timeOut = _duelTimeOut;
        return request;
    }
}
