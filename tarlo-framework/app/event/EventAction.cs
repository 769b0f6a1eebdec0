namespace TarloEngine;

/// <summary>A handler for registers whose events carry any object.</summary>
public class EventAction : SBaseEventRegister<object>.BaseEventAction
{
    public static EventAction create(Action func) => new() { func = func };
    public static EventAction create(Action<object> func) => new() { func2 = func };
}
