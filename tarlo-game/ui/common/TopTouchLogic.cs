namespace TarloGame;

public partial class TopTouchLogic
{
    public override void onShow()
    {
        base.onShow();
        Ctrl.log("[TopTouch] model 显示 ...");
    }
}
