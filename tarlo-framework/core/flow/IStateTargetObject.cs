namespace TarloEngine;

/// <summary>What a state machine works on.</summary>
public interface IStateTargetObject
{
    /// <summary>Whether it can still be used.</summary>
    bool isVield();
}
