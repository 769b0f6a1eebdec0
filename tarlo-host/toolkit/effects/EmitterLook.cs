using Tarlo.Layout;

namespace Tarlo.Toolkit;

/// <summary>How an emitter's particles are born, move and fade. Lengths are a tenth of a design pixel's, since effects are shown ten times as large.</summary>
public sealed class EmitterLook
{
    /// <summary>The address of the particles' picture; empty draws soft dots.</summary>
    public string picture { get; init; } = "";

    public BlendMode blend { get; init; }

    /// <summary>Milliseconds before anything is born.</summary>
    public int delay { get; init; }

    /// <summary>Milliseconds in which particles are born.</summary>
    public int duration { get; init; } = 1000;

    public bool loop { get; init; }

    /// <summary>Born in each second.</summary>
    public float rate { get; init; }

    /// <summary>Born at once: the moment in milliseconds and the number.</summary>
    public IReadOnlyList<Burst> bursts { get; init; } = [];

    /// <summary>Milliseconds that a particle lives, from and to.</summary>
    public Span life { get; init; } = new(500, 500);

    /// <summary>Lengths in a second.</summary>
    public Span speed { get; init; } = new(10, 10);

    /// <summary>Degrees, 0 to the right, clockwise.</summary>
    public Span direction { get; init; } = new(0, 360);

    /// <summary>Born within this distance of the middle.</summary>
    public float radius { get; init; }

    /// <summary>Added to the speed downwards in each second.</summary>
    public float gravity { get; init; }

    /// <summary>At birth and at death.</summary>
    public Span size { get; init; } = new(2, 0);

    /// <summary>Degrees that a particle is turned at birth, from and to.</summary>
    public Span angle { get; init; } = new(0, 0);

    /// <summary>Degrees in a second, from and to.</summary>
    public Span spin { get; init; } = new(0, 0);

    /// <summary>0xRRGGBBAA at birth and at death.</summary>
    public uint color { get; init; } = 0xFFFFFFFF;

    public uint endColor { get; init; } = 0xFFFFFF00;

    public readonly record struct Span(float from, float to)
    {
        internal float any() => from + (to - from) * Random.Shared.NextSingle();
        internal float at(float share) => from + (to - from) * share;
    }

    public readonly record struct Burst(int at, int count);
}
