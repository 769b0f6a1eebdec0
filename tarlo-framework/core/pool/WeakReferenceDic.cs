namespace TarloEngine;

/// <summary>Objects that may vanish as soon as nobody else holds them.</summary>
public class WeakReferenceDic<T> where T : class
{
    private readonly SSet<Reference> _dic = new();

    public void add(T item) => _dic.add(new Reference(item));

    /// <summary>Drops the references to objects that have vanished.</summary>
    public void check()
    {
        foreach (Reference reference in _dic)
            if (!reference.target.TryGetTarget(out _))
                _dic.remove(reference);
    }

    /// <summary>Vanished ones count until the next check.</summary>
    public int size() => _dic.size();

    private sealed class Reference(T item)
    {
        private readonly int _hash = ObjectSerial.next();

        public readonly WeakReference<T> target = new(item);

        public override int GetHashCode() => _hash;
    }
}
