using System.Globalization;

namespace TarloEngine;

/// <summary>A record that goes to the platform's services as a dictionary. Subclasses add their own values after these.</summary>
public class BIDictDynamicData(string logKey) : BaseBIDynamicData(logKey)
{
    private const string _noAccount = "---";

    public override string? getUrl()
    {
        Ctrl.warnLog("[BIDictDynamicData] 不需要实现此接口");
        return null;
    }

    public override void onSetParams(Dictionary<string, string> dictionary)
    {
        if (MainC.mainLogin?.getVersionData() is { } version)
        {
            dictionary["__appVerCode"] = version.currentAppVersion.ToString(CultureInfo.InvariantCulture);
            dictionary["__appVerName"] = version.version;
            dictionary["__resCode"] = version.currentResourceVersion.ToString(CultureInfo.InvariantCulture);
        }
        dictionary["__isRoot"] = GameC.nativeSdk.isRootDevice().ToString();
        dictionary["__release"] = TarloSetting.isRelease.ToString();
        if (GameC.player.getData() is { } save)
        {
            dictionary["__saveDid"] = save.saveDid;
            dictionary["__saveUuid"] = save.saveUuid;
            dictionary["__cTime"] = save.createTime;
            dictionary["__openid"] = save.syncData.nativeUser?.openID ?? _noAccount;
        }
        BIControl.appedDictParamAction?.Invoke(dictionary);
    }
}
