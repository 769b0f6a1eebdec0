namespace Tarlo.Host;

/// <summary>Moves a value to a target like a critically damped spring: fast at first, without swinging past it.</summary>
public static class Smoothing
{
    /// <param name="velocity">Kept by the caller between the calls.</param>
    /// <param name="smoothTime">About how long the way takes, in seconds.</param>
    /// <param name="elapsed">Seconds since the last call; 0 moves nothing.</param>
    public static float approach(float current, float target, ref float velocity, float smoothTime, float elapsed)
    {
        if (elapsed <= 0)
            return current;
        float stiffness = 2 / Math.Max(smoothTime, 0.0001f);
        float decay = MathF.Exp(-stiffness * elapsed);
        float distance = current - target;
        float push = (velocity + stiffness * distance) * elapsed;
        velocity = (velocity - stiffness * push) * decay;
        float next = target + (distance + push) * decay;
        if (target > current != next > target)
            return next;
        velocity = 0;
        return target;
    }

    public static Vector3 approach(Vector3 current, Vector3 target, ref Vector3 velocity, float smoothTime, float elapsed)
    {
        var (vx, vy, vz) = (velocity.x, velocity.y, velocity.z);
        var next = new Vector3(
            approach(current.x, target.x, ref vx, smoothTime, elapsed),
            approach(current.y, target.y, ref vy, smoothTime, elapsed),
            approach(current.z, target.z, ref vz, smoothTime, elapsed));
        velocity = new Vector3(vx, vy, vz);
        return next;
    }
}
