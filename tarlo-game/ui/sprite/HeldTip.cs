using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>What the tips share that stand beside a thing as long as a finger rests on it.</summary>
internal static class HeldTip
{
    private const float _edge = 8;

    /// <summary>Moves a tip of that size back into the window, and its arrow the other way: it still points to its thing.</summary>
    public static void keepInside(UIObject tip, float width, float height, UIObject? arrow = null)
    {
        float x = Math.Clamp(tip.x, _edge, Stage.width - _edge - width);
        if (arrow != null)
            arrow.x += tip.x - x;
        tip.setXY(x, Math.Clamp(tip.y, _edge, Stage.height - _edge - height));
    }
}
