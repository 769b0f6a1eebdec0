using System.Buffers;

namespace Tarlo.Toolkit;

/// <summary>A copy of a list for one walk over it, in an array that is used again.</summary>
internal readonly struct Snapshot<T> : IDisposable
{
    private readonly T[] _items;
    private readonly int _count;

    private Snapshot(T[] items, int count)
    {
        _items = items;
        _count = count;
    }

    public ReadOnlySpan<T> items => _items.AsSpan(0, _count);

    public static Snapshot<T> of(List<T> list)
    {
        T[] items = ArrayPool<T>.Shared.Rent(Math.Max(1, list.Count));
        list.CopyTo(items);
        return new Snapshot<T>(items, list.Count);
    }

    public void Dispose()
    {
        Array.Clear(_items, 0, _count);
        ArrayPool<T>.Shared.Return(_items);
    }
}
