using System.Collections.Concurrent;
using System.Diagnostics;

namespace Tarlo.Host;

/// <summary>The open bundles. Files are read and decoded on other threads; what comes of it is taken over between two frames.</summary>
public sealed class BundleShelf
{
    /// <summary>Milliseconds of a frame that may go into taking over: pictures need some, and many may come at once.</summary>
    private const double _share = 4;

    private const int _readerCount = 3;

    private readonly Machine _machine;
    private readonly WorkThreads _readers = new("reader", _readerCount);
    private readonly Dictionary<string, Bundle> _open = [];
    private readonly ConcurrentQueue<Action> _arrived = new();
    private readonly List<Asset> _unused = [];

    /// <summary>Makes a scene object from a template's bytes.</summary>
    public Func<string, byte[], SceneObject> readTemplate { get; set; } = (name, _) => SceneObject.template(name);

    public IReadOnlyCollection<Bundle> open => _open.Values;

    internal BundleShelf(Machine machine) => _machine = machine;

    public Bundle? find(string name) => _open.GetValueOrDefault(name);

    /// <summary>Opens the container that begins at an offset of a file. Null comes of a missing or damaged one, and of one already open.</summary>
    public Pending<Bundle> openFile(string path, long offset) => openSource(Path.GetFileName(path), offset, () => new FileSource(path));

    /// <summary>The same for a file that lay where anything could happen to it: its seal is checked first.</summary>
    public Pending<Bundle> openKeptFile(string path, long offset) => openSource(Path.GetFileName(path), offset, () =>
        BundleSeal.isWhole(File.ReadAllBytes(path), (int)offset) ? new FileSource(path) : throw new InvalidDataException("a damaged bundle"));

    /// <summary>The same from bytes in memory.</summary>
    public Pending<Bundle> openBytes(string name, byte[] bytes, long offset) => openSource(name, offset, () => new MemorySource(bytes));

    /// <summary>Marks an asset as no longer needed; <see cref="unloadUnused"/> frees it.</summary>
    public void markUnused(Asset asset) => _unused.Add(asset);

    /// <summary>Asked for again: it stays.</summary>
    public void markUsed(Asset asset) => _unused.Remove(asset);

    public void unloadUnused()
    {
        foreach (var asset in _unused)
            asset.release();
        _unused.Clear();
    }

    internal Texture prepare(Texture picture)
    {
        _machine.window.prepare(picture);
        return picture;
    }

    internal void forget(Bundle bundle)
    {
        if (_open.TryGetValue(bundle.name, out var known) && known == bundle)
            _open.Remove(bundle.name);
    }

    /// <summary>A picture has come from a bundle: now it can be shown.</summary>
    internal void show(Texture picture) => _machine.window.show(picture);

    /// <summary>Takes over what has been read since the last frame; where nothing waits for a window, all of it.</summary>
    internal void step()
    {
        long begin = Stopwatch.GetTimestamp();
        while (_arrived.TryDequeue(out var arrival))
        {
            arrival();
            if (!_machine.readsAtOnce && Stopwatch.GetElapsedTime(begin).TotalMilliseconds > _share)
                return;
        }
    }

    internal void end() => _readers.end();

    /// <summary>Makes something beside the frames and hands it over between two of them. A failure is logged as <paramref name="fault"/>, and nothing follows.</summary>
    public void makeBeside<T>(string fault, Func<T> make, Action<T> takeOver) where T : class
    {
        if (!_machine.readsAtOnce)
            run(fault, make, made => use(made));
        else
            use(guard(fault, make));

        T? use(T? made)
        {
            if (made != null)
                takeOver(made);
            return made;
        }
    }

    internal Pending<TOut> run<T, TOut>(string what, Func<T> read, Func<T?, TOut?> takeOver) where T : class where TOut : class
    {
        var pending = new Pending<TOut>();
        void work()
        {
            var value = guard(what, read);
            _arrived.Enqueue(() => pending.finish(takeOver(value)));
        }
        if (_machine.readsAtOnce)
            work();
        else
            _readers.add(work);
        return pending;
    }

    internal T? guard<T>(string what, Func<T> read) where T : class
    {
        try
        {
            return read();
        }
        catch (Exception e)
        {
            // Damaged bytes fail in any way, and somebody waits for the end. Reported between frames: the log belongs to the main thread.
            _arrived.Enqueue(() => _machine.console.error($"{what}: {e.Message}"));
            return null;
        }
    }

    private Pending<Bundle> openSource(string name, long offset, Func<IBundleSource> makeSource) => run(name, () =>
    {
        var source = makeSource();
        try
        {
            return new Bundle(this, name, source, BundleFormat.readDirectory(source, offset));
        }
        catch
        {
            source.Dispose();
            throw;
        }
    }, bundle =>
    {
        if (bundle == null || _open.TryAdd(name, bundle))
            return bundle;
        bundle.unload(true);
        return null;
    });
}
