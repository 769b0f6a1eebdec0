namespace TarloEngine;

/// <summary>A component that a logic can be bound to.</summary>
public interface IModel
{
    bool IsDisposed();
    void bindLogic(ILogic logic);
}
