using System.Collections.Concurrent;

namespace Tarlo.Host;

/// <summary>
/// A few threads that work through what they are given, begun in that order. Decoding needs much memory for a moment, and each of
/// the system's many threads that ever did it would keep its share.
/// </summary>
internal sealed class WorkThreads(string name, int count)
{
    private readonly BlockingCollection<Action> _work = [];
    private int _started;

    /// <summary>The work must catch its own exceptions.</summary>
    public void add(Action work)
    {
        if (_work.IsAddingCompleted)
            return;
        for (; _started < count; _started++)
            new Thread(run) { Name = name, IsBackground = true }.Start();
        _work.Add(work);
    }

    /// <summary>What hasn't begun is dropped.</summary>
    public void end() => _work.CompleteAdding();

    private void run()
    {
        foreach (Action work in _work.GetConsumingEnumerable())
            if (!_work.IsAddingCompleted)
                work();
    }
}
