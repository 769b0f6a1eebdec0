using Tarlo.Host;

namespace TarloGame;

/// <summary>Friends find each other's rooms only where both games ask one service. This tells them how to get there.</summary>
internal static class MeetingPlace
{
    private const string _address = "{address}", _start = "{start}";

    /// <summary>No friend reaches the service that this game asks.</summary>
    public static bool isAlone => MainC.mainApp is { serviceAddress: null, localService: { } own } && LocalSetting.config.serverHttpURL == own.address;

    public static void explain() => BoardExplainLogic.show(new BoardExplainData { explainType = EnumExplainType.pvp, fill = fill }, null);

    /// <summary>Where all players are at one service anyway, nothing is said of addresses.</summary>
    private static string fill(string text)
    {
        if (!text.Contains(_address, StringComparison.Ordinal))
            return text;
        string? named = MainC.mainApp.serviceAddress;
        if (named == null && !isAlone)
            return "";
        string address = named ?? SharedAddress.findOwn();
        return text.Replace(_address, address == "" ? "先连上网络" : address, StringComparison.Ordinal)
            .Replace(_start, howToStart("--service " + (address == "" ? "地址" : address)), StringComparison.Ordinal);
    }

    private static string howToStart(string argument) => Machine.current.facts.platform switch
    {
        PlatformId.Windows => "在游戏文件夹的地址栏输入 cmd，回车后输入：|Vaultkin " + argument,
        PlatformId.MacOS => "在终端输入 open 和空格，再拖入游戏，|最后输入 --args " + argument,
        _ => "在游戏文件夹里打开终端，输入：|./Vaultkin " + argument,
    };
}
