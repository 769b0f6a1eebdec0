namespace TarloEngine;

/// <summary>Runs programs that are configuration rows. This game ships none.</summary>
public class TriggerControl
{
    public virtual void init() { }
}
