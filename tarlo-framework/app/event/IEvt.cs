namespace TarloEngine;

/// <summary>Event data that is cleared after each dispatch.</summary>
public interface IEvt
{
    void clear();
}
