namespace TarloGame;

/// <summary>The game application. The launcher enters it by name.</summary>
public class GGameApp : GameApp
{
    public static void main() => new GGameApp().start();

    public static void mainForEditor() => new GGameApp().startForEditor();

    protected override GameFactoryControl createGameFactoryControl() => new GGameFactoryControl();
}
