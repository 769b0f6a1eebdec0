using System.Numerics;

namespace Tarlo.Toolkit;

/// <summary>What an object inherits from its parents while it is drawn.</summary>
public readonly struct DrawState(Matrix3x2 matrix, float alpha, bool greyed)
{
    /// <summary>From the object's coordinates to the root's.</summary>
    public readonly Matrix3x2 matrix = matrix;
    public readonly float alpha = alpha;
    public readonly bool greyed = greyed;

    /// <summary>A colour with the inherited transparency.</summary>
    public uint apply(uint color) => color & 0xFFFFFF00 | (uint)((color & 0xFF) * alpha);
}
