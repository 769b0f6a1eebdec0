using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>The game's part of the login: agreement, time, services, and what the player is told when something is wrong.</summary>
public class GGameMainControl : GameMainControl
{
    private const int _playerId = 3;
    private const int _logoHideDelay = 200;

    private static readonly string[] _fonts = ["vaultkin-main", "vaultkin-digits"];

    /// <summary>Opens the first screen, and tells when it is shown.</summary>
    public static Action<Action<bool>> showLoading = openLoading;

    internal static void openLoading(Action<bool> shown) => UILoadLogic.show(shown);

    /// <summary>Developers' runs have a panel of their own in front of everything.</summary>
    public static bool hasDebugPanel = true;

    public override long getPlayerID() => _playerId;

    // ---- fonts ----

    protected override void stepLoadFirstResource() => loadFont(_fonts[0], () =>
    {
        Font.setDefault(_fonts[0]);
        loadFont(_fonts[1], () => GameC.fgui.preLoadPackage(() =>
        {
            LauncherDialog.window = SystemMessageLogic.show;
            stepTool.completeStep(LoadFirstResource);
        }));
    });

    private static void loadFont(string name, Action over)
    {
        string path = "fonts/" + name + ".otf";
        LoadControl.loadOne(path, () =>
        {
            if (LoadControl.getResource(path) is FontAsset font)
                Font.regist(name, font.bytes);
            over();
        });
    }

    // ---- agreement ----

    protected override void onPrivacyAndEula(Action finish) =>
        LauncherDialog.show(PrivacyText.create(LocalSetting.config.serverHttpURL), "用户协议和隐私政策", "同意", "不同意", finish, exit, true);

    // ---- time ----

    protected override void stepInputUser()
    {
        if (TarloGlobal.timeUrlPath.Length == 0)
        {
            // There is no service to ask, not even the game's own: the local clock speaks for it.
            stepTool.completeStep(InputUser);
            return;
        }
        DateControl.syncServerTime(_ => stepTool.completeStep(InputUser),
            error => LauncherDialog.show(ServiceErrors.toText(error), "", "重试", "退出", stepInputUser, exitGame));
    }

    // ---- services ----

    protected override void onInitSDK(Action finish)
    {
        BIControl.appedUrlParamAction = PlayerReport.addTo;
        BIControl.appedDictParamAction = PlayerReport.addTo;
        GameC.nativeSdk.initSDK(LocalSetting.config.serverAppId, LocalSetting.channel, new Dictionary<string, string>
        {
            ["quorvaKey"] = LocalSetting.config.keys.analytics,
            ["logstore"] = "store",
            ["endpoint"] = LocalSetting.config.biURL,
            ["logproject"] = LocalSetting.config.serverAppId,
        });
        GameC.ad.initADSDK(result =>
        {
            Ctrl.print("初始化广告SDK：" + Json.toText(result));
            finish();
        });
    }

    // ---- the save ----

    protected override void onPlayerReady() => SaveFitting.fit();

    protected override bool onSaveDataDidChange()
    {
        LauncherDialog.show("存档读取错误\ndid:" + GameC.nativeSdk.getDeviceID()
            + "\n\n这份存档来自另一台电脑。要继续它，请把那台电脑的 devices 文件夹（旧版本是文件 device.id）也复制过来，它就在 player_3 文件夹旁边。"
            + "\n\n要继续这台电脑的进度，请把复制来的存档移到别处。", "", "退出", "", exitGame, null);
        return false;
    }

    protected override void onPlayerSaveDataError(string message)
    {
        string content = "存档读取错误\ndid:" + GameC.nativeSdk.getDeviceID() + "\nmessage:" + message;
        if (GameC.offline.isLocked)
            LauncherDialog.show(content, "", "重试", "退出", stepPlayerLogin, exitGame);
        else if (GameC.offline.getBackupTime() is { } time)
            LauncherDialog.show(content + "\n\n可以恢复 " + time.ToString("yyyy-MM-dd HH:mm") + " 的存档，损坏的文件会保留。", "", "恢复", "退出", () =>
            {
                if (GameC.offline.restoreBackup(onSaveDataDidChange))
                    stepPlayerLogin();
            }, exitGame);
        else
            LauncherDialog.show(content + "\n\n没有可以恢复的存档。可以重新开始，损坏的文件会保留。", "", "重新开始", "退出", () =>
            {
                GameC.offline.startAnew();
                stepPlayerLogin();
            }, exitGame);
    }

    protected override void onLocalSaveDataVersionError(string message) =>
        LauncherDialog.show("did:" + GameC.nativeSdk.getDeviceID() + "\nmessage:" + message, "", "确认", "", () =>
        {
            if (LocalSetting.config.channelGameUrl.Length > 0)
                Machine.current.openUrl(LocalSetting.config.channelGameUrl);
            exitGame();
        }, null);

    // ---- real name ----

    protected override void onRealName(Action finish) => GameC.realName.checkRealName(result =>
    {
        switch (result.code)
        {
            case ResultData.OK:
                finish();
                break;
            case EnumRealNameResultType.none:
                SystemRealNameLogic.show(new SystemRealNameData { overFunc = finish }, null);
                break;
            case EnumRealNameResultType.nonage:
                LauncherDialog.show(result.message!, "提示", "退出游戏", "", exit, null);
                break;
            default:
                // An outage must not lock players out.
                LauncherDialog.show(ServiceErrors.toText(result.message), "提示", "重试", "", finish, null);
                break;
        }
    });

    // ---- start ----

    protected override void stepGameStart()
    {
        base.stepGameStart();
        if (!TarloSetting.isRelease && hasDebugPanel)
            DebugPanelLogic.show(null);
        showLoading(shown =>
        {
            // The first screen lies over the logo until its own picture is there.
            if (shown)
                TimeDriver.instance.setTimeOut(static () => GFGUIUtils.whenAllIsThere(static () => MainLoginControl.setLogo(false)), _logoHideDelay);
        });
    }
}
