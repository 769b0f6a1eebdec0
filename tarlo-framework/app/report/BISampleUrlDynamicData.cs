using Tarlo.Host;

namespace TarloEngine;

/// <summary>A record that is reported by asking for an address.</summary>
public class BISampleUrlDynamicData(string logKey) : BaseBIDynamicData(logKey)
{
    private readonly UrlBuilder _urlBuilder = new();

    public override string? getUrl() => makeUrl(true);

    public override void onSetParams(Dictionary<string, string> dictionary) => Ctrl.warnLog("[BISampleUrlDynamicData] 不需要此接口");

    /// <summary>The address as the settings name it now, with this record's values; null while they name none.</summary>
    protected string? makeUrl(bool hasTopic)
    {
        if (TarloGlobal.biUrlPath.Length == 0)
            return null;
        _urlBuilder.clear();
        _urlBuilder.setUrl(TarloGlobal.biUrlPath);
        if (hasTopic)
            _urlBuilder.put("__topic__", logKey);
        onGetUrlParams(_urlBuilder);
        return _urlBuilder.getStringAndClear();
    }

    /// <summary>Adds the values: what is known about machine, version and save at this moment.</summary>
    protected virtual void onGetUrlParams(UrlBuilder builder)
    {
        Facts facts = Machine.current.facts;
        builder.put("_os", SystemControl.os);
        builder.put("_model", facts.deviceModel);
        builder.put("_brand", facts.deviceName);
        builder.put("_osVer", facts.operatingSystem);
        builder.put("_lang", SystemControl.deviceLanguage);
        builder.put("_appVerName", facts.version);
        builder.put("_pkgName", facts.packageId);
        if (GameC.nativeSdk is { } sdk)
            builder.put("_did", sdk.getDeviceID());
        builder.put("_channel", LocalSetting.channel);
        if (MainC.mainLogin?.getVersionData() is { } version)
        {
            builder.put("__appVerCode", version.currentAppVersion);
            builder.put("__appVerName", LocalSetting.config.gameVersion);
            builder.put("__resCode", version.currentResourceVersion);
            if (GameC.nativeSdk != null)
                builder.put("__isRoot", GameC.nativeSdk.isRootDevice());
        }
        builder.put("__release", TarloSetting.isRelease);
        if (GameC.player?.getData() is { } save)
        {
            builder.put("__saveDid", save.saveDid);
            builder.put("__saveUuid", save.saveUuid);
            builder.put("__cTime", save.createTime);
        }
        BIControl.appedUrlParamAction?.Invoke(builder);
    }
}
