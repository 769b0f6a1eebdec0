namespace TarloEngine;

/// <summary>
/// Draws that two devices, or two runs, can repeat: whoever holds the same seed and draws in the same order gets the same numbers.
/// The low bits are weak; sums of weights and sizes of pools should be odd.
/// </summary>
public class LGCRandom(uint send)
{
    /// <summary>The seed behind the scrambled integers' masks.</summary>
    public static uint defaultSend = 1442695;

    private uint _send = send;

    public int rand(int min, int max) => random(min, max, ref _send);

    /// <summary>Draws on the shared seed, from any thread.</summary>
    public static int random(int min, int max)
    {
        uint old, seed;
        int value;
        do
        {
            old = seed = Volatile.Read(ref defaultSend);
            value = random(min, max, ref seed);
        } while (Interlocked.CompareExchange(ref defaultSend, seed, old) != old);
        return value;
    }

    /// <summary>A number from min up to, not including, max; advances the caller's seed. Equal bounds answer that bound.</summary>
    public static int random(int min, int max, ref uint send)
    {
        if (max < min)
        {
            Ctrl.throwError("错误参数 min:" + min + "  max:" + max);
            return 0;
        }
        send = (send * 0x5DEECE65 + 11) & 0xFFFFFF;
        uint range = (uint)(max - min);
        return range == 0 ? min : min + (int)(send % range);
    }
}
