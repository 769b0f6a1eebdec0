namespace TarloGame;

/// <summary>The opening story of a new player; a tap after its end leads into the first run.</summary>
public partial class UIGuideOpenSceneLogic
{
    public override void onShow()
    {
        base.onShow();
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
    }
}
