namespace Tarlo.Host;

/// <summary>A rectangle by its corner and size.</summary>
public record struct Rect(float x, float y, float width, float height)
{
    public readonly float xMax => x + width;
    public readonly float yMax => y + height;

    public readonly bool contains(Vector2 point) => point.x >= x && point.x < xMax && point.y >= y && point.y < yMax;
}
