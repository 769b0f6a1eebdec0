namespace TarloEngine;

/// <summary>A register for notices between views.</summary>
public sealed class ViewControl : SEventRegister
{
    private static ViewControl? _instance;

    public static ViewControl instance => _instance ??= new ViewControl();
}
