using Tarlo.Layout;

namespace TarloGame;

/// <summary>The game's texts: their outlines let a little of the ground through.</summary>
public sealed class GFGUITextField : FGUITextField
{
    private const uint _strokeAlpha = 204;

    public override void Setup_BeforeAdd(ChildLayout buffer, int beginPos)
    {
        base.Setup_BeforeAdd(buffer, beginPos);
        strokeColor = strokeColor & 0xFFFFFF00 | _strokeAlpha;
    }
}
