namespace TarloEngine;

/// <summary>Steps in the life of a <see cref="BasePart"/>.</summary>
public static class PartCallPhaseType
{
    public const int None = 0;
    public const int Construct = 1;
    public const int Init = 2;
    public const int Dispose = 3;
}
