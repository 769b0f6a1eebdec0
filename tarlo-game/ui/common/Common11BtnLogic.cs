namespace TarloGame;

/// <summary>Pressed or lit, the title stands without its stroke.</summary>
public partial class Common11BtnLogic
{
    private const int _down = 1, _selectedDown = 3;

    public override void onShow()
    {
        base.onShow();
        if (model.getController("button") is not { } button)
            return;
        (float width, uint color) = (model.titleLb.stroke, model.titleLb.strokeColor);
        button.onChanged.set(_ => (model.titleLb.stroke, model.titleLb.strokeColor) = button.selectedIndex is _down or _selectedDown ? (0, 0) : (width, color));
    }
}
