namespace TarloEngine;

public static class CameraModeType
{
    /// <summary>Free orbit.</summary>
    public const int D3 = 1;
    /// <summary>The pitch is fixed.</summary>
    public const int D25 = 2;
    /// <summary>Doesn't follow the target point.</summary>
    public const int Custom = 3;
    public const int Selfie = 4;
}

/// <summary>The camera's limits. Angles in radians.</summary>
public sealed class CameraToolConfig
{
    public float minDistance = 2;
    public float maxDistance = 20;
    public float d25AxisX = 0.7853982f;
    public float minAxisX = -1.3962634f;
    public float maxAxisX = 1.3962634f;
    /// <summary>About how long the camera takes to arrive, in seconds.</summary>
    public float tweenTime = 0.1f;
}
