namespace TarloEngine;

/// <summary>Creates the launcher's services. A game overrides what it customises.</summary>
public class MainFactoryControl
{
    public virtual MainLoginControl createLoginControl() => new();
    public virtual AudioControl createAudioControl() => new();
    public virtual LocalSaveControl createLocalSaveControl() => new();
    public virtual GameNatureUIControl createGameNUIControl() => new();
}
