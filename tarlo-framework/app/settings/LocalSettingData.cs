namespace TarloEngine;

/// <summary>The content of "setting.json". A missing key keeps its default.</summary>
public class LocalSettingData
{
    /// <summary>The game's version name; duels compare it.</summary>
    [UniversalConfig("游戏版本号", 1, isGlobal: true)]
    public string gameVersion = "0.0.0";

    [UniversalConfig("登录服短链地址", 0, isGlobal: true)]
    public string serverHttpURL = "";

    [UniversalConfig("服务器appID", 0, isGlobal: true)]
    public string serverAppId = "";

    [UniversalConfig("cdn地址", 0, isGlobal: true)]
    public string cdnURL = "";

    [UniversalConfig("异常上报地址", 0, isGlobal: true)]
    public string biURL = "";

    [UniversalConfig("时间同步地址", 0, isGlobal: true)]
    public string tsUrl = "";

    /// <summary>Page that offers newer versions of the game.</summary>
    [UniversalConfig("游戏渠道地址", 3)]
    public string channelGameUrl = "";

    /// <summary>The player must accept the privacy agreement.</summary>
    [UniversalConfig("隐私协议开关", 2)]
    public bool privacy;

    [UniversalConfig("渠道商店版本", 1)]
    public string storeVersion = "0.0.0";

    public bool useReporter;

    /// <summary>Distribution channel; part of every path on the content server.</summary>
    public string channel = "";

    /// <summary>What outside services know this game by.</summary>
    public LocalSettingKeys keys = new();
}
