using Battle;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>The game application. The launcher enters it by name.</summary>
public class GGameApp : GameApp
{
    public static void main() => new GGameApp().start();

    public static void mainForEditor() => new GGameApp().startForEditor();

    protected override GameFactoryControl createGameFactoryControl() => new GGameFactoryControl();

    /// <summary>Nothing of this game outlives it: the next one in the same process begins like the first.</summary>
    protected override void onExit()
    {
        base.onExit();
        LauncherDialog.window = null;
        GGameMainControl.showLoading = GGameMainControl.openLoading;
        GuideSystemUtils.currGuideID = -1;
        BattleDriverHandle.unbindBattleDriver();
        ItemRedPointLogic.reset();
        FGUIResLoader.reset();
        Font.unregistAll();
    }
}
