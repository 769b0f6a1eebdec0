namespace TarloEngine;

/// <summary>A queue that any thread fills and one thread empties in batches.</summary>
public class SBatchQueue<T>
{
    private readonly SQueue<T> _queue = new();
    private readonly Action<T> _consumer;

    public SBatchQueue(Action<T> consumer) => _consumer = consumer;

    /// <summary>How many elements wait.</summary>
    public int size
    {
        get
        {
            lock (_queue)
                return _queue.size();
        }
    }

    public void add(T item)
    {
        lock (_queue)
            _queue.offer(item);
    }

    /// <summary>
    /// Hands over what waits now, oldest first; what is added meanwhile waits for the next call.
    /// The lock isn't held while the consumer works, so that a slow element holds up nobody who adds.
    /// </summary>
    public void runOnce()
    {
        int count = size;
        while (count-- > 0 && take(out T item))
        {
            Guard.run(_consumer, item);
        }
    }

    public void clear()
    {
        lock (_queue)
            _queue.clear();
    }

    private bool take(out T item)
    {
        lock (_queue)
        {
            bool any = !_queue.isEmpty();
            item = _queue.poll();
            return any;
        }
    }
}
