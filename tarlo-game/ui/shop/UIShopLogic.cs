namespace TarloGame;

/// <summary>The shop: wares for diamonds, and diamonds. Its list fills what the town's two bars leave free.</summary>
public partial class UIShopLogic
{
    public override void onShow()
    {
        base.onShow();
        TimeDriver.instance.callLater(fit);
    }

    public override void onScreenSizeChange()
    {
        base.onScreenSizeChange();
        TimeDriver.instance.callLater(fit);
    }

    /// <summary>The bars are shown after this page.</summary>
    private void fit()
    {
        if (IsDisposed())
            return;
        model.viewList.y = UIPlayerInfoLogic.heightValue;
        model.viewList.height = UINavigationLogic.heightValue - UIPlayerInfoLogic.heightValue;
    }
}
