namespace TarloEngine;

/// <summary>Behaviour of a small component that no view keeps: its owner binds it and shows it.</summary>
public class BaseItemLogic : ALogic
{
    /// <summary>The component isn't bound yet: <see cref="ALogic.bindModel"/> does that.</summary>
    public BaseItemLogic(IModel model) { }
}
