namespace TarloEngine;

/// <summary>One entry of what a gift code holds.</summary>
public class ReceivePackData
{
    public int resType;
    public string? configId;
    public int count;
}
