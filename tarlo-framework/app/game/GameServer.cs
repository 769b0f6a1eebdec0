namespace TarloEngine;

/// <summary>The connection to a socket server.</summary>
public class GameServer
{
    public virtual void init() { }

    /// <summary>Forgets what is under way.</summary>
    public virtual void clear() { }

    public virtual void dispose() { }
    public virtual void close() { }
}
