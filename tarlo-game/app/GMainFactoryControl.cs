namespace TarloGame;

public class GMainFactoryControl : MainFactoryControl
{
    public override MainLoginControl createLoginControl() => new GMainLoginControl();
}
