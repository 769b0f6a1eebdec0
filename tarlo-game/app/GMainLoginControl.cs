namespace TarloGame;

public class GMainLoginControl : MainLoginControl
{
    // The logo stays until the loading screen covers it.
    protected override void hideLogo() { }
}
