namespace TarloGame;

/// <summary>The opening story of a new player; a tap after its end leads into the first run.</summary>
public partial class UIGuideOpenSceneLogic
{
    private const int _pictures = 4;

    public override void onShow()
    {
        base.onShow();
        // Each picture stands when its sentence comes.
        model.keepReady([.. Enumerable.Range(1, _pictures).Select(i => "ui://UIScene/story-" + i)]);
        GFGUIUtils.whenAllIsThere(tell);
    }

    private void tell()
    {
        if (!IsDisposed())
            model.textShow.play(() =>
            {
                model.bg.setClick(_ => goOn());
                model.continueBtn.play();
            });
    }

    private void goOn()
    {
        model.bg.setClick(null);
        GFGUIUtils.enterScreen(over =>
        {
            dispose();
            UIBattleCenterLogic.show(new UIBattleCenterData { mode = EnumBattleModeType.guide }, over);
        });
        GPlayer.data.user.guideOpenSceneFinish = true;
        // Whoever closes the window before the door has opened begins with that run, too.
        BattleSystemUtils.setBattleMode(EnumBattleModeType.guide);
    }
}
