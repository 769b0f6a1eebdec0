namespace TarloEngine;

/// <summary>Ties the save to an account, uploads it, and fetches another account's save for the next start.</summary>
public class CloudSaveControl
{
    private const string _tag = "CloudSaveControl";
    /// <summary>The service's answer for an account that it doesn't know.</summary>
    private const string _noRecord = "code:404 ";

    public virtual void init() { }
    public virtual void dispose() { }

    private static SyncData sync => GameC.player.getData()!.syncData;

    public bool isBindAccount() => GameC.player.getData()?.syncData.nativeUser is { openID.Length: > 0 };

    /// <summary>Logs in and ties the save to that account, if the account has no other save.</summary>
    public void bindAccount<T>(Action done, Action<string?> error) where T : class
    {
        if (isBindAccount())
        {
            error("当前存档已经绑定其他账号");
            return;
        }
        logInAnew(login =>
        {
            if (!login.result.isOk)
            {
                error("code:" + login.result.code + " message:" + login.result.message);
                return;
            }
            CLHttpServerRequest.requestGetUserData<T>(login.nativeUser!.openID!, record =>
            {
                if (record != null && isOtherSave(record))
                    error("绑定失败，当前账号已有存档");
                else
                    bind();
            }, text =>
            {
                // Only "no such account" means that it is free; a failed request must not cut it off from its save.
                if (isNoRecord(text))
                    bind();
                else
                    error(text);
            });

            void bind()
            {
                NativeUser? old = sync.nativeUser;
                sync.nativeUser = login.nativeUser;
                upload<T>(_ => done(), text =>
                {
                    sync.nativeUser = old;
                    error(text);
                });
            }
        });
    }

    private static bool isNoRecord(string? error) => error?.StartsWith(_noRecord, StringComparison.Ordinal) == true;

    private static bool isOtherSave<T>(UserSyncData<T> record)
    {
        if (string.IsNullOrEmpty(record.saveUuid))
        {
            Ctrl.errorLog(_tag, "服务器账号下描述数据错误：" + Json.toText(record));
            return false;
        }
        if (record.saveUuid != GameC.player.getData()!.saveUuid)
            return true;
        Ctrl.errorLog(_tag, "服务器记录的已经是绑定当前账号状态无需再次绑定");
        return false;
    }

    public void upload<T>(Action<CLBaseResponseData> complete, Action<string?> error) where T : class =>
        CLHttpServerRequest.requestUploadWithDes<T>(complete, error);

    /// <summary>Logs in to another account and fetches what the service keeps of it.</summary>
    public void switchAccount<T>(Action<Action<bool>> onNotBound, Action<UserSyncData<T>?> complete, Action<string?> error)
    {
        if (isBindAccount())
            change();
        else
            onNotBound(goOn =>
            {
                if (goOn)
                    change();
            });

        void change() => logInAnew(login =>
        {
            if (!login.result.isOk)
                error("切换失败,请先登陆");
            else
                CLHttpServerRequest.requestGetUserData(login.nativeUser!.openID!, complete, text => error(isNoRecord(text) ? "切换失败,账号无存档" : text));
        });
    }

    private static void logInAnew(Action<LoginResultData> callback) => GameC.nativeSdk.logOut(_ => GameC.nativeSdk.login(callback));

    public void isHaveCloudSave<T>(string account, Action<bool> callback) =>
        CLHttpServerRequest.requestGetUserData<T>(account, record => callback(record != null), _ => callback(false));

    /// <summary>
    /// Fetches an account's save, which replaces this one at the next start. The check may refuse it; the completion gets the action that ends the program.
    /// </summary>
    public void restoreCloudSave<TSave, T>(string account, Action<UserSyncData<T>, Action<ResultData>>? check, Action<Action> complete, Action<string?> error)
        where TSave : PlayerBaseSaveData
    {
        CLHttpServerRequest.requestGetUserData<T>(account, record =>
        {
            if (record == null)
            {
                Ctrl.errorLog("cloudSave", "远程存档记录信息错误 uuid/openid:" + account);
                error("远程存档记录信息错误");
            }
            else if (check == null)
                fetch(record, false);
            else
                check(record, answer =>
                {
                    if (answer.isOk)
                        fetch(record, true);
                    else
                        error(answer.message);
                });
        }, error);

        void fetch(UserSyncData<T> record, bool writeBack)
        {
            string? url = record.archivePlayerUrls.get((int)GameC.main.getPlayerID());
            if (string.IsNullOrEmpty(url))
            {
                error("找不到玩家存档 playerID:" + GameC.main.getPlayerID());
                return;
            }
            CLHttpServerRequest.requestLoad(url, image =>
            {
                // Decoded before anything is told to the service: a broken image must not use up a change of accounts.
                if (decode<TSave>(image) is not { } bytes)
                    error("远程存档解析异常");
                else if (writeBack)
                    CLHttpServerRequest.requestPutUserData(account, record, _ => keep(bytes), error);
                else
                    keep(bytes);
            }, error);
        }

        void keep(byte[] bytes)
        {
            if (GameC.offline.cacheNewPlayer(bytes))
                complete(TarloSetup.exit);
            else
                error("存档写入失败");
        }
    }

    /// <summary>Keeps a fetched save for the next start.</summary>
    public bool cacheNewPlayer<TSave>(CLLoadResponceData image) where TSave : PlayerBaseSaveData =>
        decode<TSave>(image) is { } bytes && GameC.offline.cacheNewPlayer(bytes);

    /// <summary>The image as this device's own save file, or null if it is none that this program can read.</summary>
    private static byte[]? decode<TSave>(CLLoadResponceData image) where TSave : PlayerBaseSaveData
    {
        try
        {
            SaveDataInfo<TSave> info = GameC.offline.getByteArrayFromBase64SaveData<TSave>(image.saveStr);
            if (info.data == null || info.version > GameC.config.getDBDataVersion())
                return null;
            info.data.saveDid = GameC.nativeSdk.getDeviceID();
            var stream = new BytesWriteStream();
            stream.writeInt(info.version);
            stream.writeByteArr(GameC.player.onEncryptData(info.data)!);
            return stream.getByteArray();
        }
        catch (Exception e)
        {
            Ctrl.errorLog("cloudSave", e.Message);
            return null;
        }
    }
}
