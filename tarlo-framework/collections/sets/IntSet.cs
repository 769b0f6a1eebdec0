/*
 * Adapts KeySet to int keys and exchanges them with lists and arrays; duplicates in a list fall
 * away in add.
 */
namespace TarloEngine;

/// <summary>A set of numbers.</summary>
public class IntSet : KeySet<int, IntKey>
{
    public IntSet() { }
    public IntSet(int capacity) : base(capacity) { }

    public void addAll(IntList? list)
    {
        if (list != null)
            for (int i = 0; i < list.size(); i++)
                add(list.justGet(i));
    }

    /// <summary>The keys in ascending order.</summary>
    public int[] toArray() => _size == 0 ? ObjectUtils.EmptyIntArr : copySortedKeys();

    public IntSet clone() => copyKeysTo(new IntSet());

    /// <summary>
    /// Prints, where the long-keyed maps call Ctrl.throwError.
    /// </summary>
    protected override void reportRemoveLoop() => Ctrl.print("遍历中删除");
}
