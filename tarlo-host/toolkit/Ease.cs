namespace Tarlo.Toolkit;

/// <summary>An easing curve: the value at time t of a change by c that starts at b and takes d.</summary>
public delegate float EaseFunction(float t, float b, float c, float d);

/// <summary>The easing curves by their numbers, for transitions, tweens and layout files alike.</summary>
public static class Ease
{
    private const float overshoot = 1.70158f;
    private const float overshootInOut = 2.5949094f;

    private static readonly EaseFunction[] functions =
    [
        easeLiner, easeLiner,
        easeInQuad, easeOutQuad, easeInOutQuad,
        easeInCubic, easeOutCubic, easeInOutCubic,
        easeInQuart, easeOutQuart, easeInOutQuart,
        easeInQuint, easeOutQuint, easeInOutQuint,
        easeInSine, easeOutSine, easeInOutSine,
        easeInExpo, easeOutExpo, easeInOutExpo,
        easeInCirc, easeOutCirc, easeInOutCirc,
        easeInElastic, easeOutElastic, easeInOutElastic,
        easeInBack, easeOutBack, easeInOutBack,
        easeInBounce, easeOutBounce, easeInOutBounce,
    ];

    /// <summary>The curve of an easing number from 1 to 31; any other number is linear.</summary>
    public static EaseFunction getEaseFunc(int ease) => (uint)ease < functions.Length ? functions[ease] : easeLiner;

    public static float easeLiner(float t, float b, float c, float d) => c * t / d + b;

    public static float easeInQuad(float t, float b, float c, float d) => c * power(t / d, 2) + b;
    public static float easeOutQuad(float t, float b, float c, float d) => c * (1 - power(1 - t / d, 2)) + b;
    public static float easeInOutQuad(float t, float b, float c, float d) => c * inOutPower(t / d, 2) + b;

    public static float easeInCubic(float t, float b, float c, float d) => c * power(t / d, 3) + b;
    public static float easeOutCubic(float t, float b, float c, float d) => c * (1 - power(1 - t / d, 3)) + b;
    public static float easeInOutCubic(float t, float b, float c, float d) => c * inOutPower(t / d, 3) + b;

    public static float easeInQuart(float t, float b, float c, float d) => c * power(t / d, 4) + b;
    public static float easeOutQuart(float t, float b, float c, float d) => c * (1 - power(1 - t / d, 4)) + b;
    public static float easeInOutQuart(float t, float b, float c, float d) => c * inOutPower(t / d, 4) + b;

    public static float easeInQuint(float t, float b, float c, float d) => c * power(t / d, 5) + b;
    public static float easeOutQuint(float t, float b, float c, float d) => c * (1 - power(1 - t / d, 5)) + b;
    public static float easeInOutQuint(float t, float b, float c, float d) => c * inOutPower(t / d, 5) + b;

    public static float easeInSine(float t, float b, float c, float d) => c * (1 - MathF.Cos(t / d * MathF.PI / 2)) + b;
    public static float easeOutSine(float t, float b, float c, float d) => c * MathF.Sin(t / d * MathF.PI / 2) + b;
    public static float easeInOutSine(float t, float b, float c, float d) => c / 2 * (1 - MathF.Cos(t / d * MathF.PI)) + b;

    public static float easeInExpo(float t, float b, float c, float d) => isEqual(t, 0) ? b : c * MathF.Pow(2, 10 * (t / d - 1)) + b;
    public static float easeOutExpo(float t, float b, float c, float d) => isEqual(t, d) ? b + c : c * (1 - MathF.Pow(2, -10 * t / d)) + b;

    public static float easeInOutExpo(float t, float b, float c, float d)
    {
        if (isEqual(t, 0))
            return b;
        if (isEqual(t, d))
            return b + c;
        t = t / d * 2 - 1;
        return c / 2 * (t < 0 ? MathF.Pow(2, 10 * t) : 2 - MathF.Pow(2, -10 * t)) + b;
    }

    public static float easeInCirc(float t, float b, float c, float d) => c * (1 - MathF.Sqrt(1 - power(t / d, 2))) + b;
    public static float easeOutCirc(float t, float b, float c, float d) => c * MathF.Sqrt(1 - power(t / d - 1, 2)) + b;

    public static float easeInOutCirc(float t, float b, float c, float d)
    {
        t = t / d * 2;
        return c / 2 * (t < 1 ? 1 - MathF.Sqrt(1 - t * t) : MathF.Sqrt(1 - power(t - 2, 2)) + 1) + b;
    }

    public static float easeInElastic(float t, float b, float c, float d)
    {
        if (isEqual(t, 0))
            return b;
        if (isEqual(t / d, 1))
            return b + c;
        return -wave(t / d - 1, 0.3f, 1) * c + b;
    }

    public static float easeOutElastic(float t, float b, float c, float d)
    {
        if (isEqual(t, 0))
            return b;
        if (isEqual(t / d, 1))
            return b + c;
        return (wave(t / d, 0.3f, -1) + 1) * c + b;
    }

    public static float easeInOutElastic(float t, float b, float c, float d)
    {
        if (isEqual(t, 0))
            return b;
        t = t / d * 2;
        if (isEqual(t, 2))
            return b + c;
        return (t < 1 ? -0.5f * wave(t - 1, 0.45f, 1) : 0.5f * wave(t - 1, 0.45f, -1) + 1) * c + b;
    }

    public static float easeInBack(float t, float b, float c, float d) => c * back(t / d, overshoot) + b;
    public static float easeOutBack(float t, float b, float c, float d) => c * (1 - back(1 - t / d, overshoot)) + b;

    public static float easeInOutBack(float t, float b, float c, float d)
    {
        t = t / d * 2;
        return c / 2 * (t < 1 ? back(t, overshootInOut) : 2 - back(2 - t, overshootInOut)) + b;
    }

    public static float easeInBounce(float t, float b, float c, float d) => c - easeOutBounce(d - t, 0, c, d) + b;

    public static float easeOutBounce(float t, float b, float c, float d)
    {
        t /= d;
        float value = t switch
        {
            < 1 / 2.75f => 7.5625f * t * t,
            < 2 / 2.75f => 7.5625f * power(t - 1.5f / 2.75f, 2) + 0.75f,
            < 2.5f / 2.75f => 7.5625f * power(t - 2.25f / 2.75f, 2) + 0.9375f,
            _ => 7.5625f * power(t - 2.625f / 2.75f, 2) + 0.984375f,
        };
        return c * value + b;
    }

    public static float easeInOutBounce(float t, float b, float c, float d) =>
        t < d / 2 ? easeInBounce(t * 2, 0, c, d) / 2 + b : easeOutBounce(t * 2 - d, 0, c, d) / 2 + c / 2 + b;

    private static float power(float value, int exponent)
    {
        float result = value;
        while (--exponent > 0)
            result *= value;
        return result;
    }

    private static float inOutPower(float progress, int exponent) =>
        progress < 0.5f ? power(progress * 2, exponent) / 2 : 1 - power(2 - progress * 2, exponent) / 2;

    private static float back(float progress, float overshoot) => progress * progress * ((overshoot + 1) * progress - overshoot);

    /// <summary>A wave that begins a quarter period late and grows (direction 1) or fades (-1) with time.</summary>
    private static float wave(float t, float period, int direction) =>
        MathF.Pow(2, direction * 10 * t) * MathF.Sin((t - period / 4) * 2 * MathF.PI / period);

    private static bool isEqual(float a, float b) => MathF.Abs(a - b) < 0.000001f;
}
