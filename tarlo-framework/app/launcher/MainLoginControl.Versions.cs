namespace TarloEngine;

// What the content server offers.
public partial class MainLoginControl
{
    protected virtual void stepGetVersion()
    {
        if (TarloSetting.isWholeClient)
            ResourceInfoControl.loadVersion(sendGetVersion, doGetVersionFailed);
        else
            sendGetVersion();
    }

    protected void sendGetVersion()
    {
        if (getVersionSended)
            return;
        getVersionSended = true;
        doSendGetVersion();
    }

    protected virtual void doSendGetVersion()
    {
        if (!TarloSetting.isRelease && !Directory.Exists(MainApp.localCdnFolder))
        {
            doGetVersionFailed();
            return;
        }
        offerWay(() =>
        {
            loader.unload();
            doGetVersionFailed();
        });
        loader.setCompleteCall(onGetVersion);
        loader.setIoErrorCall(doGetVersionFailed);
        loader.loadFromNet(ResourceInfoControl.getCDNResourcePath(TarloGlobal.clientVersionPath, -1));
    }

    private void onGetVersion()
    {
        byte[] bytes = loader.getBytes()!;
        loader.unload();
        if (readClientVersion(bytes) is not { } data)
            doGetVersionFailed();
        else if (ResourceInfoControl.getVersion() is { } local && Math.Max(data.leastAppVersion, data.currentAppVersion) <= local.appVersion
            && Math.Max(data.leastResourceVersion, data.currentResourceVersion) <= local.resourceVersion)
            takeVersion(data);
        else
            // It sends the player away or brings something: not if it was damaged on its way.
            ResourceInfoControl.loadDigests(loader, -1, digests =>
            {
                if (digests?.allows(TarloGlobal.clientVersionPath, bytes) == true)
                    takeVersion(data);
                else
                    doGetVersionFailed();
            });
    }

    private static ClientVersionData? readClientVersion(byte[] bytes)
    {
        var stream = new BytesReadStream(bytes) { isStrict = true };
        if (!stream.checkVersion(TarloGlobal.versionInfoVersion))
            return null;
        var data = new ClientVersionData();
        data.readBytesFull(stream);
        return stream.isDamaged ? null : data;
    }

    private void takeVersion(ClientVersionData data)
    {
        endWait();
        getVersionSended = false;
        versionData = data;
        stepTool.completeStep(GetVersion);
    }

    protected virtual void doGetVersionFailed()
    {
        endWait();
        getVersionSended = false;
        notice(Notice_GetVersionFailed);
        stepTool.completeStep(GetVersion);
    }

    /// <summary>A server that is asked for an update and says nothing doesn't keep the player waiting.</summary>
    private void offerWay(Action giveUp) =>
        _waitIndex = TimeDriver.instance.setTimeOut(() => StartPanel.show("正在检查更新", "继续游戏", giveUp), _updateWait);

    private void endWait()
    {
        if (_waitIndex == -1)
            return;
        TimeDriver.instance.clearTimeOut(_waitIndex);
        _waitIndex = -1;
        StartPanel.hide();
    }
}
