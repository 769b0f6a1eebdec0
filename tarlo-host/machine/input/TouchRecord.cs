namespace Tarlo.Host;

public enum TouchPhase
{
    Began,
    Moved,
    Resting,
    Ended,
    /// <summary>Ended without the finger having been lifted: the window lost its focus.</summary>
    Canceled,
}

/// <summary>A finger in this frame. Pixels count from the bottom left of the game's area.</summary>
public readonly record struct TouchRecord(int index, TouchPhase phase, Vector2 position);
