using Tarlo.Host;

namespace TarloEngine;

// The update: what is asked, and the download.
public partial class MainLoginControl
{
    protected virtual void stepLoadResource()
    {
        if (TarloSetting.debugJumpResourceVersion || TarloSetting.localLoadWithOutBundle)
        {
            versionUpdateOver();
            return;
        }
        if (ResourceInfoControl.getVersion() is not { } local)
        {
            Ctrl.print("未找到本地版本信息");
            versionUpdateOver();
            return;
        }
        if (versionData == null)
        {
            Ctrl.print("离线游戏 或 服务器无此版本");
            local = playWithWhatIsThere(local);
            versionData = new ClientVersionData { version = local.version, currentAppVersion = local.appVersion, currentResourceVersion = local.resourceVersion };
            doVersionNext(true);
        }
        else if (TarloSetting.isRelease && local.appVersion < versionData.leastAppVersion)
            showAlert(Alert_GetNewAppMust, toGetNewApp, exitGame);
        else if (TarloSetting.isRelease && local.appVersion < versionData.currentAppVersion)
            showAlert(Alert_GetNewApp, toGetNewApp, () => useCurrentApp(local));
        else
            useCurrentApp(local);
    }

    /// <summary>An update that broke off can't be finished without its server; the package has a whole game.</summary>
    private static VersionSaveData playWithWhatIsThere(VersionSaveData local)
    {
        if (ResourceInfoControl.preDownLoad() > 0)
            ResourceInfoControl.returnToPackage();
        return ResourceInfoControl.getVersion() ?? local;
    }

    private void useCurrentApp(VersionSaveData local)
    {
        if (local.resourceVersion >= versionData!.currentResourceVersion)
        {
            doVersionNext(true);
            return;
        }
        offerWay(ResourceInfoControl.giveUpCDNVersion);
        ResourceInfoControl.loadCDNVersion(versionData.currentResourceVersion, remote =>
        {
            endWait();
            onServerList(local, remote);
        });
    }

    private void onServerList(VersionSaveData local, VersionSaveData? remote)
    {
        if (remote == null)
        {
            Ctrl.warnLog("[MainLoginControl] 服务器资源列表不可用");
            playWithWhatIsThere(local);
            doVersionNext(true);
        }
        else if (local.resourceVersion >= versionData!.leastResourceVersion && ResourceInfoControl.isVersionDataReady())
        {
            ResourceInfoControl.countNewVersionSize(remote, versionRe);
            downloadSize = StringUtils.toMBString(versionRe.size);
            showAlertInWifi(Alert_GetNewResource, () =>
            {
                ResourceInfoControl.mergeVersion(remote);
                doVersionNext(false);
            }, versionUpdateOver);
        }
        else
        {
            ResourceInfoControl.mergeVersion(remote);
            doVersionNext(true);
        }
    }

    /// <summary>Downloads what must be there before play, after asking if that is wanted.</summary>
    private void doVersionNext(bool needAlert)
    {
        int size = ResourceInfoControl.preDownLoad();
        if (size == 0)
            versionUpdateOver();
        else if (!needAlert || !TarloSetting.isRelease)
            startVersionDownload(versionUpdateOver);
        else
        {
            downloadSize = StringUtils.toMBString(size);
            showAlertInWifi(Alert_GetNewResourceMust, () => startVersionDownload(versionUpdateOver), exitGame);
        }
    }

    protected virtual void startVersionDownload(Action over)
    {
        int known = -1, quiet = 0, waited = 0;
        bool isAsking = false;
        _progressIndex = TimeDriver.instance.setFrame(delay =>
        {
            int size = ResourceInfoControl.getCurrentLoadSize();
            (known, quiet, waited) = (size, size == known ? quiet + delay : 0, waited + delay);
            if (isAsking)
                return;
            isAsking = quiet >= _downloadPatience || ResourceInfoControl.isDownloadFailing();
            if (!isAsking)
                StartPanel.showProgress("正在更新", (float)size / Math.Max(1, ResourceInfoControl.getNeedLoadSize()),
                    "继续游戏", waited >= _updateWait && ResourceInfoControl.hasWholePackage() ? playWithoutUpdate : null);
            else
                // It goes on trying behind the question.
                askWithoutUpdate(() =>
                {
                    (isAsking, quiet) = (false, 0);
                    ResourceInfoControl.forgetFailures();
                }, playWithoutUpdate);
        });
        ResourceInfoControl.doDownload(leave);

        // What has come stays, and the next start goes on from there.
        void playWithoutUpdate()
        {
            ResourceInfoControl.stopDownload();
            ResourceInfoControl.returnToPackage();
            leave();
        }

        void leave()
        {
            TimeDriver.instance.clearFrame(_progressIndex);
            StartPanel.hide();
            over();
        }
    }

    /// <summary>The package has a whole game, and the update can wait.</summary>
    private void askWithoutUpdate(Action retry, Action play)
    {
        if (ResourceInfoControl.hasWholePackage())
            LauncherDialog.show("更新暂时无法下载\n可以先开始游戏，下次再更新", "", "继续游戏", "重试", play, retry);
        else
            LauncherDialog.show("下载没有进展，请检查网络", "", "重试", "退出", retry, exitGame);
    }

    protected virtual void versionUpdateOver() => stepTool.completeStep(UpdateResource);

    /// <summary>Asks only where a download may cost the player money.</summary>
    protected void showAlertInWifi(int type, Action accept, Action cancel)
    {
        if (!SystemControl.isNetWifiOpen() || TarloSetting.needAlertInWifiMode)
            showAlert(type, accept, cancel);
        else
            accept();
    }

    protected virtual void showAlert(int type, Action accept, Action cancel)
    {
        switch (type)
        {
            case Alert_GetNewApp:
                LauncherDialog.show("发现新版本，是否前往下载？", "", "前往下载", "继续游戏", accept, cancel);
                break;
            case Alert_GetNewAppMust:
                LauncherDialog.show("当前版本过低，请下载新版本后再进入游戏", "", "前往下载", "退出", accept, cancel);
                break;
            case Alert_GetNewResourceMust:
                LauncherDialog.show("需要下载" + downloadSize + "的游戏资源", "", "下载", "退出", accept, cancel);
                break;
            default:
                LauncherDialog.show("发现" + downloadSize + "的资源更新，是否下载？", "", "下载", "跳过", accept, cancel);
                break;
        }
    }

    protected virtual void notice(int type) { }

    /// <summary>Sends the player to the page or package of the newer application, and ends.</summary>
    protected virtual void toGetNewApp()
    {
        string page = LocalSetting.config.channelGameUrl;
        Machine.current.openUrl(page.Length > 0 ? page : ResourceInfoControl.getAppPath(versionData!.currentAppVersion));
        exitGame();
    }

    protected virtual void exitGame() => TarloSetup.exit();
}
