namespace TarloEngine;

/// <summary>A register for plain notices.</summary>
public class SEventRegister : SBaseEventRegister<object>
{
    /// <summary>The arguments of the next normal notice.</summary>
    public readonly NormalEvt nEvt = new();

    public void dispatchNormal(int type) => dispatch(type, nEvt);
}
