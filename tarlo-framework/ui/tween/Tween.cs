using Tarlo.Host;

namespace TarloEngine;

/// <summary>Moves values over time. Each factory counts its own handles from 1.</summary>
public static class Tween
{
    public static FloatTweenFactory normal { get; private set; } = new();
    public static Vector3TweenFactory vector3 { get; private set; } = new();
    public static Vector2TweenFactory vector2 { get; private set; } = new();

    /// <summary>Begins without tweens and steps them in every frame.</summary>
    public static void init()
    {
        normal = new FloatTweenFactory();
        vector3 = new Vector3TweenFactory();
        vector2 = new Vector2TweenFactory();
        TimeDriver.instance.setFrame(tick);
    }

    public static void tick(int delay)
    {
        normal.tick(delay);
        vector3.tick(delay);
        vector2.tick(delay);
    }
}

public sealed class FloatTweenFactory : TweenFactoryBase<float>
{
    protected override float getValueFunc(float start, float end, float progress) => start + (end - start) * progress;
}

public sealed class Vector2TweenFactory : TweenFactoryBase<Vector2>
{
    protected override Vector2 getValueFunc(Vector2 start, Vector2 end, float progress) => start + (end - start) * progress;
}

public sealed class Vector3TweenFactory : TweenFactoryBase<Vector3>
{
    protected override Vector3 getValueFunc(Vector3 start, Vector3 end, float progress) => start + (end - start) * progress;
}
