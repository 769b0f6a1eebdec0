namespace TarloEngine;

/// <summary>A set of characters.</summary>
public class CharSet : KeySet<char, CharKey>
{
    public CharSet() { }
    public CharSet(int capacity) : base(capacity) { }

    /// <summary>The keys in ascending order.</summary>
    public char[] toArray() => _size == 0 ? ObjectUtils.EmptyCharArr : copySortedKeys();

    protected override void reportRemoveLoop() => Ctrl.print("遍历中删除");
}
