namespace TarloEngine;

public static partial class MathUtils
{
    private const int _idsInMillisecond = 10000;

    private static long _cacheSerialIDTime;
    private static int _cacheSerialIDGetCount;

    /// <summary>An id that this device gives out only once.</summary>
    public static long getLocalSerialID()
    {
        long now = DateControl.getTimeMillis();
        if (now != _cacheSerialIDTime)
        {
            _cacheSerialIDTime = now;
            _cacheSerialIDGetCount = 0;
        }
        else if (++_cacheSerialIDGetCount > _idsInMillisecond)
            Ctrl.errorLog("本地唯一ID 超过 long 上限...");
        return _cacheSerialIDTime * _idsInMillisecond + _cacheSerialIDGetCount;
    }
}
