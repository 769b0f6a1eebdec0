namespace Battle;

/// <summary>A battle's own events. They never leave it.</summary>
public sealed class EventCenter : SBaseEventRegister<EventParam?>
{
    public void dispatch(int eventKey) => dispatch(eventKey, null);
}
