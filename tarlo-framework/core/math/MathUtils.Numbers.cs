using System.Numerics;

namespace TarloEngine;

// What the containers need.
public static partial class MathUtils
{
    /// <summary>A random number from 0 to int.MaxValue − 1.</summary>
    public static int randomInt() => Random.Shared.Next();

    /// <summary>The number itself if it is 0 or a power of two, else the next power of two above it.</summary>
    public static int getPowerOf2(int n)
    {
        checked
        {
            return (int)BitOperations.RoundUpToPowerOf2((uint)n);
        }
    }
}
