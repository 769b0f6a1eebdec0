namespace Tarlo.Toolkit;

/// <summary>The handlers of one event of one object. They may change while they run.</summary>
public sealed class EventSlot
{
    private Action<EventContext>[] _handlers = [];

    public bool isEmpty => _handlers.Length == 0;

    /// <summary>Makes this the only handler.</summary>
    public void set(Action<EventContext>? handler) => _handlers = handler == null ? [] : [handler];

    public void add(Action<EventContext> handler) => _handlers = [.. _handlers, handler];

    public void remove(Action<EventContext> handler) => _handlers = [.. _handlers.Where(h => h != handler)];

    public void clear() => _handlers = [];

    internal void run(UIObject sender, EventContext context)
    {
        foreach (Action<EventContext> handler in _handlers)
        {
            context.sender = sender;
            Guard.run(handler, context);
        }
    }
}
