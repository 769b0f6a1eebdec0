namespace TarloEngine;

/// <summary>The launcher's settings, read from "setting.json" in the game's package.</summary>
public static class LocalSetting
{
    /// <summary>Where a service tells its time.</summary>
    public const string timePath = "/ping/tm";
    private const string _trackPath = "/logstores/store/track?APIVersion=0.6.0";

    public static LocalSettingData config = new();

    public static string channel => config.channel;

    /// <summary>Reads the settings; ends in exactly one of the two calls. Without a readable file the defaults hold.</summary>
    public static void load(Action onLoaded, Action onFailed)
    {
        var loader = new TarloLoader();
        loader.setCompleteCall(() =>
        {
            string text = loader.getText();
            loader.unload();
            if (!read(text))
            {
                onFailed();
                return;
            }
            apply();
            onLoaded();
        });
        loader.setIoErrorCall(onFailed);
        loader.loadStreamingAsset(TarloGlobal.settingPath);
    }

    public static void setLoginURL(string host, int port) => config.serverHttpURL = "http://" + host + ":" + port;

    /// <summary>Takes all addresses from one host.</summary>
    /// <param name="isOwn">It is the game's own service, which only stands in where the settings name no other.</param>
    public static void useService(string address, bool isOwn)
    {
        bool isTimeOwn = isOwn && config.tsUrl.Length == 0;
        config.serverHttpURL = choose(config.serverHttpURL, address);
        config.cdnURL = choose(config.cdnURL, address + "/cdn");
        config.tsUrl = choose(config.tsUrl, address + timePath);
        config.biURL = choose(config.biURL, address + _trackPath);
        apply(isTimeOwn);

        string choose(string named, string there) => isOwn && named.Length > 0 ? named : there;
    }

    private static bool read(string text)
    {
        try
        {
            if (Json.read<LocalSettingData>(text) is { } data)
            {
                config = data;
                return true;
            }
        }
        catch (JsonFormatException e)
        {
            Ctrl.errorLog("[LocalSetting] " + TarloGlobal.settingPath, e);
        }
        return false;
    }

    private static void apply(bool isTimeOwn = false)
    {
        TarloGlobal.biUrlPath = config.biURL;
        TarloGlobal.cdnSourcePath = TarloSetting.isRelease ? config.cdnURL : MainApp.localCdnPath;
        TarloGlobal.timeUrlPath = config.tsUrl;
        TarloGlobal.isTimeOwn = isTimeOwn;
    }
}
