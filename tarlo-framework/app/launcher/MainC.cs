namespace TarloEngine;

/// <summary>The launcher's services, set once at the start.</summary>
public static class MainC
{
    public static MainApp mainApp = null!;
    public static MainFactoryControl mainFactory = null!;
    public static MainLoginControl mainLogin = null!;
    public static GameNatureUIControl nativeUI = null!;
    public static LocalSaveControl save = null!;
    public static AudioControl audio = null!;
}
