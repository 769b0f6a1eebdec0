namespace TarloEngine;

/// <summary>The game's services, set once at the start.</summary>
public static class GameC
{
    public static SceneControl scene = null!;
    public static Player player = null!;
    public static FGUIControl fgui = null!;
    public static DataControl data = null!;
    public static LogicSystemControl sys = null!;
}
