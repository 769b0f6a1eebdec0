namespace TarloEngine;
internal static class ClockSource
{
    public static long getTimer() => Environment.TickCount64;
}
