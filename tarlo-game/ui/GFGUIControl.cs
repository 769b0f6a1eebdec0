using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>The game's screens: knows every view class and logs what opens and closes.</summary>
public class GFGUIControl : FGUIControl
{
    public override void init()
    {
        base.init();
        UIFactory.textCreator = () => new GFGUITextField();
        (Stage.pressSound, Stage.tabSound, Stage.backSound, Stage.refuseSound) = ("ui://Common/ui_tap", "ui://Common/ui_tab", "ui://Common/ui_back", "ui://Common/ui_refuse");
        getlanguage = text => GLanguageConfig.getG(text)?.getStr(CommonSetting.languageType);
    }

    protected override (string package, string url)[] startScreens =>
    [
        ("Tarlo", SystemMessage.URL("none")!), ("Tarlo", SystemRealName.URL("none")!), ("UILoad", UILoad.URL("none")!), ("Common", SystemTransformScene.URL("none")!),
        ("Common", TopTextInfo.URL("none")!), ("UIScene", UIGuideOpenScene.URL("none")!), ("UIScene", UIScene.URL("none")!),
    ];

    public override void onRegisteredCom() => GameViews.registFGUI();

    public override void onShowView(BaseLogic logic)
    {
        base.onShowView(logic);
        Ctrl.log("[GFGUIControl] 显示:" + logic.name);
    }

    public override void onDisposeView(BaseLogic logic)
    {
        base.onDisposeView(logic);
        Ctrl.log("[GFGUIControl] 销毁:" + logic.name);
    }
}
