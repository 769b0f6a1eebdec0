namespace TarloEngine;

/// <summary>
/// Numbers for objects that lie in sets or serve as keys. A class whose objects do keeps one as its hash code:
/// the library's own would differ from run to run, and with it the order of loops.
/// </summary>
public static class ObjectSerial
{
    private static int _last;

    public static int next() => Interlocked.Increment(ref _last);
}
