/*
 * Blends two colours channel by channel, transparency included.
 */
namespace Tarlo.Toolkit;

/// <summary>Colours as 0xRRGGBBAA.</summary>
internal static class Colours
{
    public static uint mix(uint a, uint b, float progress)
    {
        uint result = 0;
        for (int shift = 0; shift < 32; shift += 8)
        {
            float from = a >> shift & 0xFF, to = b >> shift & 0xFF;
            // Clamped so that a progress outside 0 to 1 can't spill into the neighbouring channel;
            // fractions are cut off, 127.5 to 127.
            result |= (uint)Math.Clamp(from + (to - from) * progress, 0, 255) << shift;
        }
        return result;
    }
}
