namespace TarloEngine;

/// <summary>What the pools need to know of a socket request.</summary>
public interface IRequest
{
    bool needRelease();
    bool released { get; set; }
    void dispose();
}
