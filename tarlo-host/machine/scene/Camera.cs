namespace Tarlo.Host;

/// <summary>Where the scene is seen from.</summary>
public sealed class Camera : SceneComponent
{
    /// <summary>Cameras with a higher depth draw later.</summary>
    public float depth { get; set; }

    /// <summary>Half the height that it shows.</summary>
    public float orthographicSize { get; set; } = 5;

    /// <summary>The part of the window that it draws to, in shares from the bottom left.</summary>
    public Rect viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>The layers it shows, one bit each.</summary>
    public int layerMask { get; set; } = -1;
}
