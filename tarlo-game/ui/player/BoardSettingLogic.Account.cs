namespace TarloGame;

// The save and the player's account: bind, upload, take over another one's save. Each way may outlive the board.
public partial class BoardSettingLogic
{
    private const long _uploadInterval = 3_600_000;
    private const int _switchesPerDay = 3;
    private const int _refused = -1, _givenUp = -2;

    private static long now => GPlayer.data.user.timeData.curServerTime;

    private static void tell(string text) => TopTextInfoLogic.show(text);

    private static void refuse(string reason) => TopTextInfoLogic.refuse(reason);

    private static void tellError(string? error) => refuse(ServiceErrors.toText(error));

    public void onRefreshBtn()
    {
        if (IsDisposed())
            return;
        bool isBound = GPlayer.data.syncData.nativeUser != null;
        model.bindBtn.title = isBound ? "上传存档" : "绑定存档";
        model.bindBtn.setClick(isBound ? _ => uploadSave() : _ => bindAccount());
        model.getRewardBtn.setClick(_ => onGetRewardBtnClick());
        model.codeGroup.visible = !GameC.remoteConfig.isAuditing();
        model.deleteBtn.visible = false;
        model.deleteBtn.setClick(static _ => refuse("功能暂未开放"));
    }

    public void bindAccount() => GameC.cloudSave.bindAccount<GArchiveInfo>(() =>
    {
        EventBindAccountData.create().dispatch();
        tell("绑定成功");
        onRefreshBtn();
    }, tellError);

    public void uploadSave()
    {
        if (now - GPlayer.data.syncData.lastSaveUploadTime < _uploadInterval)
            refuse("上传失败，每小时可以上传一次");
        else
            GameC.cloudSave.upload<GArchiveInfo>(static _ => tell("上传成功"), tellError);
    }

    // ---- another account's save ----

    public void changeAccount() => GameC.cloudSave.switchAccount<GArchiveInfo>(
        static goOn => BoardMessageBoxLogic.show("当前存档未绑定账号，登陆其他账号会导致当前存档丢失，是否继续？", "", "", "", () => goOn(true), () => goOn(false)), onAccountChosen, tellError);

    private void onAccountChosen(UserSyncData<GArchiveInfo>? userSyncData)
    {
        if (userSyncData?.userInfo?.openID is not { Length: > 0 } id)
        {
            refuse("切换失败,账号无存档");
            return;
        }
        if (countSwitches(userSyncData, DateControl.getServerTimeMillis()) >= _switchesPerDay)
        {
            refuse("今日切换次数已用尽");
            return;
        }
        GameC.cloudSave.restoreCloudSave<PlayerData, GArchiveInfo>(id, checkSwitch, restart =>
        {
            BoardMessageBoxLogic.show("存档已恢复，重新启动游戏", "", "", "", restart, null);
            onRefreshBtn();
        }, tellError);
    }

    /// <summary>The account's record is fetched anew: what is changed here is written back with it.</summary>
    private static void checkSwitch(UserSyncData<GArchiveInfo>? userSyncData, Action<ResultData> answer)
    {
        if (userSyncData == null)
        {
            answer(new ResultData(_refused, "校验恢复数据为空"));
            return;
        }
        int times = countSwitches(userSyncData, now);
        if (times >= _switchesPerDay)
        {
            answer(new ResultData(_refused, "今日切换次数已用尽"));
            return;
        }
        BoardMessageBoxLogic.show("此账号绑定的存档今日还可切换 " + (_switchesPerDay - times) + " 次，是否继续？", "", "继续", "放弃", () =>
        {
            (userSyncData.archiveInfo!.times, userSyncData.archiveInfo.lastSaveUploadTime) = (times + 1, now);
            answer(new ResultData(ResultData.OK));
        }, () => answer(new ResultData(_givenUp, "放弃切换")));
    }

    /// <summary>The count begins anew each day. An account that was never switched to has no record yet.</summary>
    private static int countSwitches(UserSyncData<GArchiveInfo> userSyncData, long time)
    {
        GArchiveInfo record = userSyncData.archiveInfo ??= new GArchiveInfo();
        if (!TimeUtils.isSameDay(record.lastSaveUploadTime, time))
            record.times = 0;
        return record.times;
    }
}
