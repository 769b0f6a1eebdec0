using System.Collections.Concurrent;

namespace Tarlo.Host;

/// <summary>
/// One thread that works through what it is given, in that order. Decoding needs much memory for a moment, and every thread that
/// ever did it would keep its share.
/// </summary>
internal sealed class WorkThread(string name)
{
    private readonly BlockingCollection<Action> _work = [];
    private Thread? _thread;

    /// <summary>The work must catch its own exceptions.</summary>
    public void add(Action work)
    {
        if (_work.IsAddingCompleted)
            return;
        if (_thread == null)
        {
            _thread = new Thread(run) { Name = name, IsBackground = true };
            _thread.Start();
        }
        _work.Add(work);
    }

    /// <summary>What it hasn't begun is dropped.</summary>
    public void end() => _work.CompleteAdding();

    private void run()
    {
        foreach (Action work in _work.GetConsumingEnumerable())
            if (!_work.IsAddingCompleted)
                work();
    }
}
