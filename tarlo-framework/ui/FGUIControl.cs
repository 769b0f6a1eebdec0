namespace TarloEngine;

/// <summary>Opens, layers and closes the screens. Last stage of every system event.</summary>
public class FGUIControl : BaseSystemEventControl;
