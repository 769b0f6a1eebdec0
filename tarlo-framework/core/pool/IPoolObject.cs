namespace TarloEngine;

/// <summary>An object that clears itself when it goes back to its pool.</summary>
public interface IPoolObject
{
    void clear();
}
