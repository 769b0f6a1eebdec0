namespace TarloEngine;

/// <summary>The numbers of the easing curves.</summary>
public static class EaseType
{
    public const int Linear = 1;
    public const int InQuad = 2, OutQuad = 3, InOutQuad = 4;
    public const int InCubic = 5, OutCubic = 6, InOutCubic = 7;
    public const int InQuart = 8, OutQuart = 9, InOutQuart = 10;
    public const int InQuint = 11, OutQuint = 12, InOutQuint = 13;
    public const int InSine = 14, OutSine = 15, InOutSine = 16;
    public const int InExpo = 17, OutExpo = 18, InOutExpo = 19;
    public const int InCirc = 20, OutCirc = 21, InOutCirc = 22;
    public const int InElastic = 23, OutElastic = 24, InOutElastic = 25;
    public const int InBack = 26, OutBack = 27, InOutBack = 28;
    public const int InBounce = 29, OutBounce = 30, InOutBounce = 31;
}
