namespace Tarlo.Host;

/// <summary>What a scene with a landscape could answer. The game's screens are flat: its world is the empty one.</summary>
public interface IWorld
{
    /// <summary>Where a ray first meets something on the layers; false when it meets nothing.</summary>
    bool castRay(Vector3 from, Vector3 direction, float length, int layerMask, out Vector3 hit);

    /// <summary>The nearest place that can be walked on; false when there is none within the radius.</summary>
    bool findWalkable(Vector3 position, float radius, int areaMask, out Vector3 nearest);

    /// <summary>The line of sight through a point of the screen.</summary>
    void getSight(Camera camera, float screenX, float screenY, out Vector3 from, out Vector3 direction);

    /// <summary>A text built into the program; null when there is none of that name.</summary>
    string? getText(string name);

    /// <summary>The surface that a picture object is drawn with; null is the plain one.</summary>
    void setMaterial(SceneObject picture, object? material);
}

public sealed class EmptyWorld : IWorld
{
    public bool castRay(Vector3 from, Vector3 direction, float length, int layerMask, out Vector3 hit)
    {
        hit = Vector3.zero;
        return false;
    }

    public bool findWalkable(Vector3 position, float radius, int areaMask, out Vector3 nearest)
    {
        nearest = Vector3.zero;
        return false;
    }

    public void getSight(Camera camera, float screenX, float screenY, out Vector3 from, out Vector3 direction) => from = direction = Vector3.zero;

    public string? getText(string name) => null;
    public void setMaterial(SceneObject picture, object? material) { }
}
