namespace TarloGame;

/// <summary>What testers should know, before the opening story.</summary>
public partial class BoardTestDesLogic
{
    public override void onShow()
    {
        base.onShow();
        config.isBackDispose = false;
        Ctrl.print("[BoardTestDes] model 显示 ...");
        model.okBtn.setClick(_ => GFGUIUtils.showWithTransform(over =>
        {
            dispose();
            UIGuideOpenSceneLogic.show(over);
        }));
    }
}
