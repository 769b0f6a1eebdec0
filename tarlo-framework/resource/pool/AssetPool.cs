/*
 * Groups resting objects by resource id and destroys the oldest across the queues, by age or by
 * number; each queue is in order of arrival, so comparing their heads is enough.
 */
namespace TarloEngine;

/// <summary>The resting objects of one type.</summary>
internal sealed class AssetPool
{
    private readonly IntObjectMap<AssetQueue> _dic = new();

    public int keepNum;
    public int keepTime;
    /// <summary>Objects that rest now.</summary>
    public int num;

    public AssetQueue? findQueue(int id) => _dic.get(id);

    public AssetQueue getQueue(int id)
    {
        if (_dic.get(id) is not { } queue)
            _dic.put(id, queue = new AssetQueue(id, this));
        return queue;
    }

    public void releaseExpired()
    {
        long now = Ctrl.getFixedTimer();
        // The age must exceed keepTime: with 120000, an object that came at 5000 still stays at
        // 125000.
        while (findOldest() is { } oldest && now - oldest.headTime > keepTime)
            oldest.releaseOne();
    }

    public void releaseSurplus()
    {
        // releaseOne lowers num, which brings the loop to its end.
        while (num > keepNum && findOldest() is { } oldest)
            oldest.releaseOne();
    }

    private AssetQueue? findOldest()
    {
        AssetQueue? oldest = null;
        foreach (AssetQueue queue in _dic)
            if (queue.headTime != 0 && (oldest == null || queue.headTime < oldest.headTime))
                oldest = queue;
        return oldest;
    }
}
