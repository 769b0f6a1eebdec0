namespace TarloGame;

/// <summary>The game's own services in the place of the framework's.</summary>
public class GGameFactoryControl : GameFactoryControl
{
    public override ConfigControl createConfigControl() => new GConfigControl();
    public override GameMainControl createGameMainControl() => new GGameMainControl();
    public override ConfigReadData createConfigReadData() => new GConfigReadData();
    public override Player createPlayer() => new GPlayer();
    public override DataControl createDataControl() => new GDataControl();
    public override FGUIControl createFGUIControl() => new GFGUIControl();
    public override KeyboardControl createKeyboardControl() => new GKeyboardControl();
    public override GameApp createGameApp() => new GGameApp();
    public override RealNameControl createRealNameControl() => new GRealNameControl();
    public override RemoteConfigControl createRemoteConfigControl() => new GRemoteConfigControl();
}
