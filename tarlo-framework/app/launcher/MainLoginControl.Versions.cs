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
        loader.setCompleteCall(onGetVersion);
        loader.setIoErrorCall(doGetVersionFailed);
        loader.loadFromNet(ResourceInfoControl.getCDNResourcePath(TarloGlobal.clientVersionPath, -1));
    }

    private void onGetVersion()
    {
        BytesReadStream? stream = loader.getBytesRead();
        if (stream == null || !stream.checkVersion(TarloGlobal.versionInfoVersion))
        {
            doGetVersionFailed();
            return;
        }
        var data = new ClientVersionData();
        data.readBytesFull(stream);
        getVersionSended = false;
        versionData = data;
        stepTool.completeStep(GetVersion);
    }

    protected virtual void doGetVersionFailed()
    {
        getVersionSended = false;
        notice(Notice_GetVersionFailed);
        stepTool.completeStep(GetVersion);
    }
}
